// What follows a finger runs on the phone's own threads; here it runs like everything else.
import 'react-native-gesture-handler/jestSetup';

// Every test runs as a build that talks to the sandbox.
jest.mock('../src/platform/rawSettings', () => ({
  rawSettings: () => jest.requireActual('../sandbox/settings').SANDBOX_SETTINGS,
}));

// A screen of 320 by 640 points without a notch; the package's own needs the phone.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

// Windows come and go at once; the preset's own never tell that they did.
jest.mock('../src/platform/NativeModal');

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'));
