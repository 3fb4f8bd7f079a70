/**
 * Splits the unit tests into two projects: the app's, which run on Expo's preset, and those of the
 * backend and scripts, which run in plain Node. Both take their path aliases and the rules for
 * compiling packages from one shared object.
 */
const ES_MODULES = [
  '(jest-)?react-native[^/]*',
  '@react-native[^/]*',
  '@react-navigation',
  'expo[^/]*',
  '@expo[^/]*',
  'mobx[^/]*',
  '@ant-design',
  '@bang88',
  '@bufbuild',
  '@dicebear',
  '@noble',
  '@shopify',
  'cookie',
];

/**
 * The lookahead keeps the listed packages from being skipped: node_modules/expo-font/ is compiled,
 * node_modules/lodash/ is left as it is.
 */
const shared = {
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1', '^#test/(.*)$': '<rootDir>/test/$1' },
  modulePathIgnorePatterns: ['<rootDir>/.build'],
  transformIgnorePatterns: [`/node_modules/(?!(${ES_MODULES.join('|')})/)`],
  clearMocks: true,
};

// The workers inherit it.
process.execArgv.push('--require', require.resolve('./test/endWorker.js'));

module.exports = {
  // On a cold cache the first test that renders spends its seconds on compiling, beside four bundlers.
  testTimeout: 90_000,
  projects: [
    {
      ...shared,
      displayName: 'app',
      preset: 'jest-expo',
      testMatch: ['<rootDir>/{src,test}/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: ['<rootDir>/test/phones/'],
      setupFiles: ['<rootDir>/test/setup.ts'],
    },
    {
      ...shared,
      displayName: 'backend',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{backend,scripts}/**/*.test.ts'],
    },
  ],
};
