/**
 * Compiles the Kotlin under modules/ without Gradle: `npm run check:kotlin`. Plain Android classes become class
 * files, and what in them needs no Android is run. Files that import Expo are checked by their types, against Expo's own
 * sources.
 */
import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, globSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, delimiter, join, resolve } from 'node:path';
import { text } from 'node:stream/consumers';

import { CACHE, emptyFolder, findAndroid, findCompiler } from './toolchain.ts';

process.chdir(join(import.meta.dirname, '../..'));
const EXPO = 'node_modules/expo-modules-core/android/src';
const EXPO_SOURCES = [
  `${EXPO}/withoutCompose`,
  ...['modules', 'objects', 'exception', 'records', 'functions', 'events', 'AppContext.kt', 'Promise.kt'].map(
    (name) => `${EXPO}/main/java/expo/modules/kotlin/${name}`,
  ),
  ...globSync(`${EXPO}/main/java/expo/modules/interfaces/taskManager/*.java`),
  'tools/kotlin/JavaScriptThrowable.kt',
];
const MISSPELT = 'tools/kotlin/Misspelt.kt';
const ON_THE_JVM = 'tools/kotlin/OnTheJvm.kt';

const compiler = findCompiler();
const android = findAndroid();
const build = emptyFolder(join(CACHE, 'build'));

const read = (file: string) => readFileSync(file, 'utf8');

function aapt2(...args: string[]) {
  const { file, libraries } = android.aapt2;
  execFileSync(file, args, { env: { ...process.env, LD_LIBRARY_PATH: libraries }, stdio: 'inherit' });
}

/** Links a module's resources and its manifest, and gives the folder of its `R` class. */
function linkResources(module: string): string {
  const namespace = /namespace\s*=?\s*["']([\w.]+)/.exec(read(`${module}/build.gradle`))?.[1];
  if (!namespace) throw new Error(`${module}/build.gradle names no namespace`);
  const compiled = emptyFolder(join(build, namespace, 'compiled'));
  const java = emptyFolder(join(build, namespace, 'java'));
  const manifest = join(build, namespace, 'AndroidManifest.xml');
  const source = read(`${module}/src/main/AndroidManifest.xml`);
  writeFileSync(manifest, source.replace('<manifest', `<manifest package="${namespace}"`));

  aapt2('compile', '-o', compiled, ...globSync(`${module}/src/main/res/*/*`));
  // What is for a newer Android than the one at hand (xml-v31/) may use attributes that this one doesn't know.
  const known = readdirSync(compiled)
    .filter((name) => Number(/^[^_]+-v(\d+)_/.exec(name)?.[1] ?? 0) <= android.resources.level)
    .map((name) => join(compiled, name));
  const outputs = ['--java', java, '-o', join(build, namespace, 'resources.apk')];
  aapt2('link', '-I', android.resources.file, '--manifest', manifest, ...outputs, ...known);
  return java;
}

/** A copy for each of our packages, in which its declarations then need no import. */
function declareNewerCalls(sources: string[]): string[] {
  const packages = new Set(sources.flatMap((file) => /^package (\S+)/m.exec(read(file))?.[1] ?? []));
  return [...packages].map((name) => {
    const copy = join(emptyFolder(join(build, 'newer', name)), 'NewerThanApi23.kt');
    writeFileSync(copy, `package ${name}; ${read('tools/kotlin/NewerThanApi23.kt')}`);
    return copy;
  });
}

async function compile(name: string, sources: string[]) {
  const jar = (library: string) => join(compiler, `${library}.jar`);
  const classpath = [android.jar, jar('kotlinx-coroutines-core-jvm')].join(delimiter);
  const java = ['-Xmx1g', '-XX:TieredStopAtLevel=1', '-jar', jar('kotlin-compiler')];
  const args = ['-nowarn', '-cp', classpath, '-d', join(build, name), ...sources];
  const child = spawn('java', [...java, ...args], { stdio: ['ignore', 'inherit', 'pipe'] });
  const [output, [code]] = await Promise.all([text(child.stderr), once(child, 'close')]);
  return { passed: code === 0, output };
}

async function checkPlain(sources: string[]): Promise<string[]> {
  const { passed, output } = await compile('plain', [...sources, ON_THE_JVM]);
  if (!passed) return [output];
  const classpath = [join(build, 'plain'), join(compiler, 'kotlin-stdlib.jar')].join(delimiter);
  const run = spawnSync('java', ['-cp', classpath, 'app.zelto.check.OnTheJvmKt'], { encoding: 'utf8' });
  return run.status === 0 ? [] : [run.stderr];
}

/** Expo's sources lack React Native here and are full of errors: only those in other files count. */
async function checkGlue(sources: string[]): Promise<string[]> {
  const { output } = await compile('glue', [...sources, MISSPELT, ...EXPO_SOURCES]);
  const errors = output
    .split(/^(?=.+:\d+:\d+: error: )/m)
    .filter((part) => /^.+:\d+:\d+: error: /.test(part));
  const isIn = (path: string) => (error: string) => resolve(error).startsWith(resolve(path));
  if (!errors.some(isIn(MISSPELT)))
    return [`The compiler didn't get as far as ${basename(MISSPELT)}:\n${output}`];
  return errors.filter((error) => ![MISSPELT, EXPO].some((path) => isIn(path)(error)));
}

const modules = globSync('modules/*/android');
const sources = globSync('modules/*/android/src/main/**/*.kt');
const plain = sources.filter((file) => !/^import expo\./m.test(read(file)));
const generated = [
  ...modules.filter((module) => existsSync(`${module}/src/main/res`)).map(linkResources),
  ...declareNewerCalls(sources),
];

const [inPlain, inAll] = await Promise.all([
  checkPlain([...plain, ...generated]),
  checkGlue([...sources, ...generated]),
]);
// The run over all files has the errors of the plain ones too, which are told once.
const errors = inAll.length > 0 ? inAll : inPlain;
if (errors.length > 0) {
  console.error(`✗ kotlin\n${errors.join('')}`);
  process.exitCode = 1;
} else {
  const byTypes = sources.length - plain.length;
  process.stdout.write(`✓ kotlin (compiled: ${plain.length}, checked by their types: ${byTypes})\n`);
}
