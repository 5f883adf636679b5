// Every test runs as a build that talks to the sandbox.
jest.mock('../src/platform/rawSettings', () => ({
  rawSettings: () => jest.requireActual('../sandbox/settings').SANDBOX_SETTINGS,
}));
