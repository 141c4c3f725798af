// Unit tests stand beside the code they test: `rename-chat.ts`, `rename-chat.test.ts`.
const { watchPlugins, passWithNoTests, ...expo } = require('jest-expo/android/jest-preset');

const shared = {
  rootDir: __dirname,
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
};

module.exports = {
  watchPlugins,
  testSequencer: './e2e/sequencer.js',
  // On a machine that does much else, a test takes its time.
  testTimeout: 180_000,
  // What the tests of one file leave behind goes with their process. Four of them would grow to two gigabytes each.
  workerIdleMemoryLimit: '1GB',
  projects: [
    {
      ...expo,
      ...shared,
      displayName: 'client',
      resolver: '<rootDir>/test/resolver.js',
      testMatch: [
        '<rootDir>/src/!(core|api|chat-core)/**/*.test.{ts,tsx}',
        '<rootDir>/{src/chat-core,test}/**/*.test.tsx',
      ],
      moduleNameMapper: {
        ...expo.moduleNameMapper,
        ...shared.moduleNameMapper,
        // React Native's own condition leads to a form of the package that the tests can't load.
        '^(lucide-react-native)/icons/(.+)$': '<rootDir>/node_modules/$1/dist/cjs/icons/$2.js',
      },
      setupFilesAfterEnv: ['<rootDir>/test/setup.ts'],
    },
    {
      // The shared packages and the tools have to load in plain Node, so that is where they are tested.
      ...shared,
      displayName: 'node',
      testEnvironment: 'node',
      transform: { '[.]ts$': '<rootDir>/test/strip-types.js' },
      testMatch: ['<rootDir>/{src/core,src/api,src/chat-core,demo-server,scripts,test}/**/*.test.ts'],
    },
    {
      ...shared,
      displayName: 'browser',
      testEnvironment: 'node',
      transform: { '[.]ts$': '<rootDir>/test/strip-types.js' },
      testMatch: ['<rootDir>/e2e/**/*.test.ts'],
      setupFilesAfterEnv: ['<rootDir>/e2e/setup.ts'],
    },
  ],
};
