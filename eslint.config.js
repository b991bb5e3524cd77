/**
 * Sets up linting in ESLint's flat form: Expo's rules come first, and the blocks after them add
 * the project's own for the files that each one matches. While it loads, it reads the folders of
 * lib/ and stops with an error if one has no place in ROOMS. The order of ROOMS then becomes the
 * zones of the import rule, and the lists of what the phone's engine lacks become bans that share
 * one message. Where two blocks set the same rule for a file, the later options replace the
 * earlier ones and aren't merged with them.
 */
const { readdirSync } = require('node:fs');
const { join } = require('node:path');

const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

/** The folders of lib/, from the ground up. A room imports only from rooms before it; those in one list count as one. */
const ROOMS = [
  'platform',
  ['data', 'i18n'],
  'ui',
  'settings',
  'sync',
  'editor',
  'studio',
  'food',
  'health',
  'insights',
  'pregnancy',
  'reminders',
  'tracking',
  'photos',
  'celebrations',
  'import',
  'guide',
  'home',
  'shell',
].map((room) => [room].flat());

/** Ours tells screen readers in browsers what the other keeps to itself. */
const PRESSABLE = {
  name: 'react-native',
  importNames: ['Pressable'],
  message: 'Take @/platform/screen/pressable.',
};

/** What Node, browsers and the types all know, so that only a phone would find it missing. */
const HERMES_LACKS = 'The phone’s engine lacks this.';
/**
 * Used twice, as bare names and through MISSING_MEMBERS as members of `globalThis`, so that both
 * `crypto` and `globalThis.crypto` are reported.
 */
const MISSING_GLOBALS = ['crypto', 'WebAssembly', 'CompressionStream', 'DecompressionStream', 'Temporal'];
/**
 * Banned by name alone, on whatever object: `list.toSorted()` is reported, and so is a method of
 * the app's own that has such a name.
 */
const MISSING_METHODS = ['toSorted', 'toBase64', 'toHex', 'transfer', 'transferToFixedLength'];
/**
 * Banned only on the object named here: `Array.fromAsync` is reported, while `Array.from` stays
 * allowed.
 */
const MISSING_MEMBERS = {
  Array: ['fromAsync'],
  RegExp: ['escape'],
  Uint8Array: ['fromBase64', 'fromHex'],
  Symbol: ['dispose', 'asyncDispose'],
  globalThis: MISSING_GLOBALS,
};
/**
 * Selectors for what a plain list of names can't express. The first lets three members of Intl
 * through, so `Intl.PluralRules` is reported and `Intl.NumberFormat` isn't. The second finds
 * regular expressions with the `v` flag.
 */
const MISSING_SYNTAX = [
  'MemberExpression[object.name="Intl"][property.name!=/^(Collator|DateTimeFormat|NumberFormat)$/]',
  'Literal[regex.flags=/v/]',
];

/** Whoever has an entry's editor has its photos too. */
const FORM_STATE = {
  selector:
    'Program:has(ImportDeclaration[source.value=/use-(entry|photo)-editor$/]) ImportSpecifier[imported.name="useState"]',
  message:
    'Take useKeptState: Android may end the app while the camera is open. Only a form without photos can do without it.',
};

/** A room that the list lacks could be imported from anywhere. */
const unlisted = readdirSync(join(__dirname, 'lib'), { withFileTypes: true }).find(
  (entry) => entry.isDirectory() && !ROOMS.flat().includes(entry.name),
);
// Only folders are checked, so a file that lies directly in lib/ needs no place. A new folder
// stops all linting until ROOMS names it.
if (unlisted) throw new Error(`lib/${unlisted.name} has no place in the order of the rooms`);

// In the last block each room but the last becomes a zone that may not import from the rooms after
// it. For `data` and `i18n`, at floor 1, that is `ui` and all that follows; since they share one
// entry, neither is barred from the other. `shell` has nothing after it and needs no zone.
module.exports = defineConfig([
  { ignores: ['dist/**', '.expo/**', 'android/**'] },
  ...expo,
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      'import/no-cycle': 'error',
      'import/order': [
        'error',
        {
          groups: [['builtin', 'external'], 'internal', 'parent', 'sibling'],
          pathGroups: [{ pattern: '{@,@assets,@tests}/**', group: 'internal' }],
          pathGroupsExcludedImportTypes: [],
          'newlines-between': 'ignore',
          alphabetize: { order: 'asc', caseInsensitive: true },
        },
      ],
      'react-hooks/exhaustive-deps': 'error',
      'no-console': ['error', { allow: ['warn', 'error'] }],
    },
  },
  {
    files: ['lib/**', 'routes/**'],
    ignores: ['lib/platform/**'],
    rules: { 'no-restricted-imports': ['error', { paths: [PRESSABLE] }] },
  },
  {
    files: ['tools/**', '*.js'],
    languageOptions: {
      globals: { __dirname: 'readonly', Buffer: 'readonly', process: 'readonly', console: 'readonly' },
    },
  },
  {
    files: ['public/service-worker.js'],
    languageOptions: { globals: { self: 'readonly', caches: 'readonly', clients: 'readonly' } },
  },
  {
    files: ['lib/**', 'routes/**', 'index*.ts'],
    ignores: ['**/*.web.*', '**/*.test.*'],
    rules: {
      'no-restricted-globals': ['error', ...MISSING_GLOBALS.map((name) => ({ name, message: HERMES_LACKS }))],
      'no-restricted-properties': [
        'error',
        { object: 'router', property: 'push', message: 'Take openScreen: a double press would open two.' },
        ...MISSING_METHODS.map((property) => ({ property, message: HERMES_LACKS })),
        ...Object.entries(MISSING_MEMBERS).flatMap(([object, properties]) =>
          properties.map((property) => ({ object, property, message: HERMES_LACKS })),
        ),
      ],
      'no-restricted-syntax': [
        'error',
        ...MISSING_SYNTAX.map((selector) => ({ selector, message: HERMES_LACKS })),
        FORM_STATE,
      ],
    },
  },
  {
    files: ['lib/**'],
    // It looks for the texts of every feature's codes.
    ignores: ['lib/i18n/tables.test.ts'],
    rules: {
      'import/no-restricted-paths': [
        'error',
        {
          basePath: join(__dirname, 'lib'),
          zones: ROOMS.slice(0, -1).map((target, floor) => ({
            target,
            from: ROOMS.slice(floor + 1).flat(),
            message: 'A room imports only from rooms before it.',
          })),
        },
      ],
    },
  },
]);
