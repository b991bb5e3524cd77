/** What `expo prebuild` makes of the app's settings. Nothing here can be built, so each mend is looked up in the files. */
import { AndroidConfig } from 'expo/config-plugins';
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';


import { APP_ICONS } from '../../lib/platform/app/app-icons.ts';

/**
 * The tests read the generated Android project, so it has to exist before they run. The manifest
 * is read while this module loads, and a missing one fails them all.
 */
const MAIN = join(import.meta.dirname, '../../android/app/src/main');
const read = (path: string) => readFileSync(join(MAIN, path), 'utf8');

const { Manifest } = AndroidConfig;
const manifest = await Manifest.readAndroidManifestAsync(join(MAIN, 'AndroidManifest.xml'));
const application = Manifest.getMainApplicationOrThrow(manifest);

/** Its statements, without what is only told. */
function bodyOf(method: string): string[] {
  const source = read('java/app/zelto/baby/MainActivity.kt');
  // Takes what follows the method's name up to the first brace that is indented by exactly two
  // spaces. Deeper braces don't end it. A method that isn't there gives an empty list.
  const body = source.split(`override fun ${method}(`)[1]?.split(/^ {2}\}/m)[0] ?? '';
  // The rest of the signature has no indent and drops out here, as do blank lines and lines that
  // are only a comment.
  return body.split('\n').flatMap((line) => /^\s+(?!\/\/)(\S.*)$/.exec(line)?.[1] ?? []);
}

test('the main activity opens with its latest link, and not with one of an earlier start', () => {
  assert.deepEqual(bodyOf('onNewIntent'), ['setIntent(intent)', 'super.onNewIntent(intent)']);
  const onCreate = bodyOf('onCreate');
  const plain = onCreate.indexOf('setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))');
  // A statement that isn't found has index -1, so this looks at `onCreate[-2]`, which is
  // undefined, and the test fails.
  assert.equal(onCreate[plain - 1], 'if (savedInstanceState != null || fromHistory) {');
  assert.ok(onCreate.indexOf('super.onCreate(null)') > plain);
});

test('no language mirrors the screens, and another one starts them anew', () => {
  assert.equal(application.$['android:supportsRtl'], 'false');
  const activity = Manifest.getMainActivityOrThrow(manifest);
  // Android restarts an activity for a change that isn't listed here, which is how the new
  // language reaches the screens.
  assert.doesNotMatch(activity.$['android:configChanges'] ?? '', /locale|layoutDirection/);
});

test('no other app can press the buttons of notifications', () => {
  const receiver = application.activity?.find(({ $ }) => $['android:name'].startsWith('app.notifee.'));
  // Without `tools:replace` the merge of the manifests would stop at the library's own value for
  // `exported`.
  assert.deepEqual(receiver?.$, {
    'android:name': 'app.notifee.core.NotificationReceiverActivity',
    'android:exported': 'false',
    'tools:replace': 'android:exported',
  });
});

test('the cloud gets the diary alone, and the next phone the photos too', () => {
  const { $ } = application;
  const rules = ['android:allowBackup', 'android:fullBackupContent', 'android:dataExtractionRules'];
  assert.deepEqual(
    rules.map((name) => Object.entries($).find(([key]) => key === name)?.[1]),
    ['true', '@xml/backup_rules', '@xml/data_extraction_rules'],
  );
  const foldersOf = (part = '') => [...part.matchAll(/domain="file" path="(\w+)"/g)].map(([, name]) => name);
  // The first half holds the rules for the cloud, the second those for a transfer between phones.
  const [cloud, transfer] = read('res/xml/data_extraction_rules.xml').split('</cloud-backup>');
  assert.deepEqual([foldersOf(cloud), foldersOf(transfer)], [['SQLite'], ['SQLite', 'photos', 'music']]);
  assert.deepEqual(foldersOf(read('res/xml/backup_rules.xml')), ['SQLite']);
  // Resources in a `v28` folder replace the plain ones from API 28 on. Without a match the result
  // is null, and the count fails too.
  const flagged = read('res/xml-v28/backup_rules.xml').match(/"\w+" requireFlags="deviceToDeviceTransfer"/g);
  assert.equal(flagged?.length, 2);
});

test('the launcher has an entry for every icon, and shows one', () => {
  const entries = application['activity-alias']?.map(({ $ }) => $) ?? [];
  assert.deepEqual(
    entries.map((entry) => entry?.['android:name']).sort(),
    APP_ICONS.map((icon) => `.icon_${icon}`).sort(),
  );
  const shown = entries.filter((entry) => entry?.['android:enabled'] === 'true');
  assert.deepEqual(
    shown.map((entry) => entry?.['android:name']),
    ['.icon_day'],
  );
});

test('the SDK of the notifications’ library is raised before React Native evaluates the projects', () => {
  const gradle = readFileSync(join(MAIN, '../../../build.gradle'), 'utf8');
  const [raised, evaluated] = [/compileSdk = /, /^apply plugin/m].map((line) => gradle.search(line));
  // A missing line is found at -1: the first comparison rules that out for `raised`, the second
  // for `evaluated`.
  assert.ok(raised! > 0 && raised! < evaluated!);
});
