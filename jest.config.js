module.exports = {
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/lib/**/*.test.{ts,tsx}', '<rootDir>/routes/**/*.test.{ts,tsx}'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/lib/$1',
    '^@tests/(.*)$': '<rootDir>/tests/support/$1',
  },
  setupFiles: ['<rootDir>/tests/support/setup.ts'],
};
