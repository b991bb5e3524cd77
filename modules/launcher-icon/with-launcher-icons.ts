import { AndroidConfig, type ConfigPlugin, withAndroidManifest, withDangerousMod } from 'expo/config-plugins';
import { copyFile, mkdir, readdir, writeFile } from 'node:fs/promises';
import { dirname, join, parse } from 'node:path';

type Entry = AndroidConfig.Manifest.ManifestActivityAlias;

const { getMainActivityOrThrow, getMainApplicationOrThrow } = AndroidConfig.Manifest;

const MAIN = 'android.intent.action.MAIN';
const LAUNCHER = 'android.intent.category.LAUNCHER';
const INFO = 'android.intent.category.INFO';

const PICTURES = 'assets/app-icons';

interface LauncherIcons {
  /** The one that stands there after the installation. */
  first: string;
}

/** Every picture is an icon. A released one has to stay: the phones that show it would have no icon at all. */
async function iconNames(projectRoot: string): Promise<string[]> {
  const files = (await readdir(join(projectRoot, PICTURES))).map((file) => parse(file));
  return files.filter(({ ext }) => ext === '.png').map(({ name }) => name);
}

/**
 * Gives the app an entry in the launcher for each icon, an alias of its main activity. One at a time is enabled.
 *
 * The main activity itself leaves the launcher. It stays enabled, and is what the phone names when it is asked for
 * the way into the app: notifications, links and players that were made under one icon still open it under the next.
 */
const withLauncherIcons: ConfigPlugin<LauncherIcons> = (config, icons) =>
  withPictures(withEntries(config, icons));

const withEntries: ConfigPlugin<LauncherIcons> = (config, { first }) =>
  withAndroidManifest(config, async (config) => {
    const categories = getMainActivityOrThrow(config.modResults)['intent-filter']?.flatMap(
      (filter) => filter.category ?? [],
    );
    const launcher = categories?.find((category) => category.$['android:name'] === LAUNCHER);
    if (launcher) launcher.$['android:name'] = INFO;

    const application = getMainApplicationOrThrow(config.modResults);
    const others = application['activity-alias']?.filter(
      (alias) => !alias.$?.['android:name'].startsWith('.icon_'),
    );
    const names = await iconNames(config.modRequest.projectRoot);
    const entries = names.map((name): Entry => ({
      $: {
        'android:name': `.icon_${name}`,
        'android:targetActivity': '.MainActivity',
        'android:icon': `@mipmap/icon_${name}`,
        'android:enabled': name === first ? 'true' : 'false',
        'android:exported': 'true',
      },
      'intent-filter': [
        { action: [{ $: { 'android:name': MAIN } }], category: [{ $: { 'android:name': LAUNCHER } }] },
      ],
    }));
    application['activity-alias'] = [...(others ?? []), ...entries];
    return config;
  });

/** The launcher cuts the first picture to its own shape, and phones before Android 8 show the second as it is. */
const withPictures: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    async (config) => {
      const { projectRoot, platformProjectRoot } = config.modRequest;
      const resource = async (path: string) => {
        const file = join(platformProjectRoot, 'app/src/main/res', path);
        await mkdir(dirname(file), { recursive: true });
        return file;
      };
      for (const name of await iconNames(projectRoot)) {
        await copyFile(
          join(projectRoot, PICTURES, `${name}.png`),
          await resource(`mipmap-xxxhdpi/icon_${name}_foreground.png`),
        );
        await copyFile(
          join(projectRoot, `public/app-icons/${name}.png`),
          await resource(`mipmap-xxhdpi/icon_${name}.png`),
        );
        await writeFile(await resource(`mipmap-anydpi-v26/icon_${name}.xml`), adaptiveIcon(name));
      }
      return config;
    },
  ]);

/** On the same colour as the app's own icon. */
const adaptiveIcon = (name: string) => `<?xml version="1.0" encoding="utf-8"?>
<adaptive-icon xmlns:android="http://schemas.android.com/apk/res/android">
  <background android:drawable="@color/iconBackground" />
  <foreground android:drawable="@mipmap/icon_${name}_foreground" />
</adaptive-icon>
`;

export default withLauncherIcons;
