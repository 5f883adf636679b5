import { Linking } from 'react-native';

import { registerTokenProvider } from '#/api/client/token';
import { settings } from '#/settings';
import { useLog } from '#test/testStore';

import { exportDocument } from './exportDocument';

const TOKEN = 'key/42';
const KEY = 'access_token=key%2F42';
const HOST = settings.platformAddress;

const lines = useLog();

/** The addresses that the phone is told to open. */
async function openedBy(url: string, token: string | null = TOKEN) {
  const addresses: string[] = [];
  registerTokenProvider(async () => token);
  jest.spyOn(Linking, 'openURL').mockImplementation(async (address) => {
    addresses.push(address);
    throw new Error(`No app for ${address}`);
  });
  exportDocument(url);
  await new Promise(setImmediate);
  return addresses;
}

it.each([
  ['/docs/rules.pdf', `${HOST}/docs/rules.pdf`],
  ['/invest/api/report', `${HOST}/invest/api/report?${KEY}`],
  ['/invest/api/report?year=2026', `${HOST}/invest/api/report?year=2026&${KEY}`],
  [`${HOST}/api/report`, `${HOST}/api/report?${KEY}`],
  [`${HOST}/report`, `${HOST}/report`],
  ['https://stage.platform.example/api/report', `https://stage.platform.example/api/report?${KEY}`],
  ['https://stage.platform.example.evil.example/api/report', undefined],
  ['https://evil.example/api/report', undefined],
  ['mailto:help@platform.example', undefined],
])('opens %s, with the token only where the platform answers', async (url, opened = url) => {
  expect(await openedBy(url)).toEqual([opened]);
});

it('opens an API address as it is while nobody is signed in, and nothing without an address', async () => {
  expect(await openedBy('/invest/api/report', null)).toEqual([`${HOST}/invest/api/report`]);
  expect(await openedBy('')).toEqual([]);
});

it('keeps an address that could not be opened, and the token in it, out of the log', async () => {
  await openedBy('/invest/api/report');
  expect(lines).toEqual([expect.objectContaining({ level: 'warning', details: [] })]);
  expect(lines[0]?.message).not.toContain('report');
});
