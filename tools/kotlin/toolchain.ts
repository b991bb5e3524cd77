/** What compiles Kotlin for Android. It is too large for `npm ci`, and is fetched when it is first asked for. */
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, globSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

export const CACHE = join(import.meta.dirname, '../../node_modules/.cache/kotlin');

/** The version that React Native builds with. */
const COMPILER = {
  version: '2.2.0',
  sha512: 'xv25juVScE+EgPXqiKFml6w2QYrQtZ3C6c2x8f6Fw8PHGlpLpI8j5fBV3vueX1zkHlKZdJnpK1t745Gnvizyvw==',
};

export interface Android {
  jar: string;
  /** What `android:` and `@android:` in a resource refer to, and the API level that it is of. */
  resources: { file: string; level: number };
  aapt2: { file: string; libraries?: string };
}

/** The folder of the compiler's jars. */
export function findCompiler(): string {
  const folder = cached(`compiler-${COMPILER.version}`, (cwd) => {
    execFileSync('npm', ['pack', `kotlin-compiler@${COMPILER.version}`, '--silent'], { cwd });
    const archive = join(cwd, `kotlin-compiler-${COMPILER.version}.tgz`);
    if (createHash('sha512').update(readFileSync(archive)).digest('base64') !== COMPILER.sha512) {
      throw new Error('The Kotlin compiler that was fetched is not the one that is pinned');
    }
    execFileSync('tar', ['xzf', archive], { cwd });
    rmSync(archive);
  });
  return join(folder, 'package/lib');
}

export function findAndroid(): Android {
  return fromSdk() ?? fromDebian();
}

function fromSdk(): Android | undefined {
  const cwd = process.env.ANDROID_HOME;
  if (!cwd) return undefined;
  const newest = (pattern: string) =>
    globSync(pattern, { cwd })
      .sort(new Intl.Collator('en', { numeric: true }).compare)
      .pop();
  const platform = newest('platforms/*/android.jar');
  const aapt2 = newest('build-tools/*/aapt2');
  if (!platform || !aapt2) return undefined;
  const jar = join(cwd, platform);
  return { jar, resources: { file: jar, level: Infinity }, aapt2: { file: join(cwd, aapt2) } };
}

function fromDebian(): Android {
  const usr = join(cached('debian', unpackDebianPackages), 'usr');
  const libraries = globSync(['lib/*-linux-gnu', 'lib/*-linux-gnu/android', 'lib/p7zip'], { cwd: usr });
  return {
    jar: join(usr, 'share/java/com.android.android-23.jar'),
    resources: { file: join(usr, 'share/android-framework-res/framework-res.apk'), level: 29 },
    aapt2: {
      file: join(usr, 'lib/android-sdk/build-tools/debian/aapt2'),
      libraries: libraries.map((folder) => join(usr, folder)).join(delimiter),
    },
  };
}

/** From the machine's own mirror, with lists of our own: nothing is installed, and it takes no root. */
function unpackDebianPackages(folder: string) {
  const { mirror, release } = debianSource();
  const state = join(folder, 'apt');
  mkdirSync(join(state, 'lists/partial'), { recursive: true });
  mkdirSync(join(state, 'archives/partial'), { recursive: true });
  // Bullseye is the last release with an android.jar.
  writeFileSync(join(state, 'sources.list'), `deb ${mirror} ${release} main\ndeb ${mirror} bullseye main\n`);
  const options = [
    `Dir::Etc::SourceList=${state}/sources.list`,
    'Dir::Etc::SourceParts=-',
    `Dir::State::Lists=${state}/lists`,
    `Dir::Cache=${state}`,
    'Debug::NoLocking=1',
  ].flatMap((option) => ['-o', option]);
  const apt = (...args: string[]) =>
    execFileSync('apt-get', [...options, '-qq', ...args], { cwd: join(state, 'archives'), stdio: 'pipe' });

  apt('update');
  apt('download', 'libandroid-23-java', 'android-framework-res');
  // With those of its libraries that the machine lacks.
  apt('install', '--download-only', '--reinstall', '--no-install-recommends', 'aapt');
  for (const archive of globSync('archives/*.deb', { cwd: state })) {
    execFileSync('dpkg', ['-x', join(state, archive), folder]);
  }
  rmSync(state, { recursive: true });
}

function debianSource(): { mirror: string; release: string } {
  const system = existsSync('/etc/os-release') ? readFileSync('/etc/os-release', 'utf8') : '';
  const release = /^VERSION_CODENAME=(\w+)$/m.exec(system)?.[1];
  if (!release || !/^ID=debian$/m.test(system)) {
    throw new Error(
      'This is not Debian: let ANDROID_HOME name an Android SDK with a platform and build tools',
    );
  }
  const query = ['indextargets', '--no-release-info', '--format', '$(REPO_URI)', `Release: ${release}`];
  const mirrors = execFileSync('apt-get', query, { encoding: 'utf8' }).split('\n');
  const mirror = mirrors.find((address) => address.endsWith('/debian/')) ?? mirrors[0];
  if (!mirror) throw new Error(`apt knows no source of ${release}`);
  return { mirror, release };
}

/** The folder gets its name once it is full, so that a fetch that broke off is begun again. */
function cached(name: string, fill: (folder: string) => void): string {
  const folder = join(CACHE, name);
  if (existsSync(folder)) return folder;
  console.warn(`Fetching ${name} …`);
  const partial = emptyFolder(`${folder}.partial`);
  fill(partial);
  renameSync(partial, folder);
  return folder;
}

export function emptyFolder(folder: string): string {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  return folder;
}
