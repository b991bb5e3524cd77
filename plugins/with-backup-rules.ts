import { AndroidConfig, type ConfigPlugin, withAndroidManifest, withDangerousMod } from 'expo/config-plugins';
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

/** The diary and the app's settings, which expo-sqlite keeps side by side. */
const DATABASES = ['SQLite'];

/** What the user has added. A backup in the cloud holds 25 MB, and once it is full Android makes no more of them. */
const FILES = ['photos', 'music'];

const include = (folders: readonly string[], attributes = '') =>
  folders.map((folder) => `<include domain="file" path="${folder}"${attributes} />`).join('');

const fullBackup = (rules: string) => `<full-backup-content>${rules}</full-backup-content>\n`;

/**
 * Only what is named goes along. The session stays behind, since its key never leaves the phone, and so does what
 * libraries have noted about this one.
 */
const RULES = {
  // From Android 12 on.
  'xml/data_extraction_rules.xml':
    '<data-extraction-rules>' +
    `<cloud-backup>${include(DATABASES)}</cloud-backup>` +
    `<device-transfer>${include([...DATABASES, ...FILES])}</device-transfer>` +
    '</data-extraction-rules>\n',
  // Before that one list serves both ways, and until Android 8 it can't tell them apart.
  'xml/backup_rules.xml': fullBackup(include(DATABASES)),
  'xml-v28/backup_rules.xml': fullBackup(
    include(DATABASES) + include(FILES, ' requireFlags="deviceToDeviceTransfer"'),
  ),
};

/** Lets Android back up the diary to the user's account, and hand it with its photos to the user's next phone. */
const withBackupRules: ConfigPlugin = (config) => withRules(withRuleFiles(config));

const withRules: ConfigPlugin = (config) =>
  withAndroidManifest(config, (config) => {
    Object.assign(AndroidConfig.Manifest.getMainApplicationOrThrow(config.modResults).$, {
      'android:fullBackupContent': '@xml/backup_rules',
      'android:dataExtractionRules': '@xml/data_extraction_rules',
    });
    return config;
  });

const withRuleFiles: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    async (config) => {
      for (const [path, rules] of Object.entries(RULES)) {
        const file = join(config.modRequest.platformProjectRoot, 'app/src/main/res', path);
        await mkdir(dirname(file), { recursive: true });
        await writeFile(file, rules);
      }
      return config;
    },
  ]);

export default withBackupRules;
