import { Alert, Linking } from 'react-native';

import { registerTokenProvider } from '#/api/client/token';
import { settings } from '#/settings';
import { useLog } from '#test/testStore';

import { exportDocument } from './exportDocument';

const TOKEN = 'key/42';
const KEY = 'access_token=key%2F42';
const HOST = settings.platformAddress;

const lines = useLog();

/** Exports a document and returns the addresses that the phone is told to open. */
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
  ['/invest/api/report', `${HOST}/invest/api/report?${KEY}`],
  ['/invest/api/report?year=2026', `${HOST}/invest/api/report?year=2026&${KEY}`],
  [`${HOST}/api/report`, `${HOST}/api/report?${KEY}`],
  ['https://stage.platform.example/api/report', `https://stage.platform.example/api/report?${KEY}`],
])('opens %s with the access token', async (url, opened) => {
  expect(await openedBy(url)).toEqual([opened]);
});

it.each([
  ['/docs/rules.pdf', `${HOST}/docs/rules.pdf`],
  [`${HOST}/report`, `${HOST}/report`],
  ['https://stage.platform.example.evil.example/api/report', undefined],
  ['https://evil.example/api/report', undefined],
  ['mailto:help@platform.example', undefined],
])('opens %s without the access token', async (url, opened = url) => {
  expect(await openedBy(url)).toEqual([opened]);
});

it('adds no token while nobody is signed in, and opens nothing without an address', async () => {
  expect(await openedBy('/invest/api/report', null)).toEqual([`${HOST}/invest/api/report`]);
  expect(await openedBy('')).toEqual([]);
});

it('opens an address once, however often it is pressed while the access token is awaited', async () => {
  let provide = (_: string) => {};
  registerTokenProvider(() => new Promise((resolve) => (provide = resolve)));
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const press = () => exportDocument('/invest/api/report');
  press();
  press();
  provide(TOKEN);
  await new Promise(setImmediate);
  expect(opened).toHaveBeenCalledTimes(1);
  press();
  provide(TOKEN);
  await new Promise(setImmediate);
  expect(opened).toHaveBeenCalledTimes(2);
});

it('says and logs that an address could not be opened, but neither the address nor its token', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  await openedBy('/invest/api/report');
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Не удалось открыть ссылку']);
  expect(lines).toEqual([expect.objectContaining({ level: 'warning', details: [] })]);
  expect(lines[0]?.message).not.toContain('report');
});
