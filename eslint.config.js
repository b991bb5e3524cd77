const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

/** What each folder of lib/ may not import: the arrows point one way. */
const LAYERS = {
  platform: ['data', 'i18n', 'ui'],
  i18n: ['ui'],
  data: ['ui'],
  ui: [],
};
const FEATURES = [
  'shell',
  'tracking',
  'insights',
  'sync',
  'health',
  'food',
  'pregnancy',
  'studio',
  'celebrations',
  'photos',
  'import',
  'guide',
];

/** Ours tells screen readers in browsers what the other keeps to itself. */
const PRESSABLE = { name: 'react-native', importNames: ['Pressable'], message: 'Take @/platform/pressable.' };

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
    rules: { 'no-restricted-imports': ['error', { paths: [PRESSABLE] }] },
  },
  {
    files: ['tools/**', '*.js'],
    languageOptions: { globals: { Buffer: 'readonly', process: 'readonly', console: 'readonly' } },
  },
  {
    files: ['public/service-worker.js'],
    languageOptions: { globals: { self: 'readonly', caches: 'readonly', clients: 'readonly' } },
  },
  ...Object.entries(LAYERS).map(([layer, above]) => ({
    files: [`lib/${layer}/**`],
    // It looks for the texts of every feature's codes.
    ignores: ['lib/i18n/tables.test.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: layer === 'platform' ? [] : [PRESSABLE],
          patterns: [...above, ...FEATURES].map((folder) => ({ group: [`@/${folder}/*`] })),
        },
      ],
    },
  })),
]);
