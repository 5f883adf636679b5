// Gestures are followed by the phone's native code, which this replaces.
import 'react-native-gesture-handler/jestSetup';

// Every test runs as a build that talks to the sandbox.
jest.mock('../src/platform/rawSettings', () => ({
  rawSettings: () => jest.requireActual('../sandbox/settings').SANDBOX_SETTINGS,
}));

// Tests send requests by Node's own `fetch`, which keeps no cookies.
jest.mock('../src/platform/phoneCookies', () => ({ forgetCookies: async () => {} }));

// The package asks the phone for its safe area. Its mock is a screen of 320 by 640 points without a notch.
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

// Our own mock opens and closes windows at once and reports that, which the mock of `jest-expo` never does.
jest.mock('../src/platform/NativeModal');

// Tests run as an iPhone, where a tab has the role of a button. They find it by the role that it has elsewhere.
jest.mock('../src/platform/tabRole', () => ({ TAB_ROLE: 'tab' }));

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'));

// `waitFor` and `findBy…` give up after one second by default, which is too short for a busy machine.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 20_000 });
  return library;
});
