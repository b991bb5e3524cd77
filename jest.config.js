module.exports = {
  preset: 'jest-expo/android',
  testEnvironment: '<rootDir>/tests/support/environment.js',
  // A file's first test also loads the app's modules, which takes its time while other checks run.
  testTimeout: 180_000,
  testMatch: ['<rootDir>/lib/**/*.test.{ts,tsx}', '<rootDir>/tests/*.test.{ts,tsx}'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/lib/$1',
    '^@tests/(.*)$': '<rootDir>/tests/support/$1',
    // The icons' ES modules, which the preset would choose, are .mjs files that Jest can't read.
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/tests/support/setup.ts'],
};
