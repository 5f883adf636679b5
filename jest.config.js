// Lets this file require the TypeScript source below.
require('tsx/cjs');
const { writeChartPage } = require('./scripts/chartPage');

// Packages that ship ES modules only, or React Native's own syntax, and so need compiling for the tests.
const COMPILED = [
  '(jest-)?react-native',
  '@sentry/react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  '@react-navigation/.*',
  'react-redux',
  'otpauth',
  '@noble/hashes',
  'htmlparser2',
  'dom(-serializer|elementtype|handler|utils)',
  'entities',
  'qr/',
];

// Keeps Node's own `fetch`, so that tests talk to the sandbox over real HTTP.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

const config = {
  preset: 'jest-expo',
  testMatch: ['<rootDir>/{src,sandbox,scripts,test}/**/*.test.{ts,tsx}'],
  clearMocks: true,
  // The first render in a test file may take seconds while `npm test` runs all its steps at once.
  testTimeout: 30_000,
  setupFiles: ['<rootDir>/test/setup.ts'],
  transformIgnorePatterns: [`/node_modules/(?!(${COMPILED.join('|')}))`],
};

module.exports = async () => {
  await writeChartPage();
  return config;
};
