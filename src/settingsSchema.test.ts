/*
 * Checks how `readSettings` accepts, normalises or refuses raw values. The cases spread the
 * complete sandbox set and override one variable in it, so the value under test decides the
 * outcome. That needs the rest of the set to be valid: reading stops at the first bad setting, and
 * the error would then name another variable.
 */
import { SANDBOX_SETTINGS } from '#sandbox/settings';

import { readSettings } from './settingsSchema';

const readWithAddress = (address: string) =>
  readSettings({ ...SANDBOX_SETTINGS, PLATFORM_ADDRESS: address });

// The second row loses its capitals and its closing slash, because the origin is put together
// again from scheme, host and port in lower case. The last two pass without HTTPS as loopback
// hosts.
it.each([
  ['https://platform.example', 'https://platform.example'],
  ['https://Platform.Example/', 'https://platform.example'],
  ['http://127.0.0.1:8080', 'http://127.0.0.1:8080'],
  ['http://localhost', 'http://localhost'],
])('accepts %s as the address %s', (given, read) => {
  expect(readWithAddress(given).platformAddress).toBe(read);
});

// The two hosts that merely begin like a loopback one are refused because the loopback pattern
// must match the whole host.
it.each([
  'http://platform.example',
  'http://127.0.0.1.evil.example',
  'http://localhost.evil.example',
  'https://user@platform.example',
  'https://platform.example/path',
  'platform.example',
])('refuses the address %s', (given) => {
  expect(() => readWithAddress(given)).toThrow(/PLATFORM_ADDRESS is malformed/);
});

it('names a missing setting, and never repeats a malformed value, which may be a secret', () => {
  expect(() => readSettings({ ...SANDBOX_SETTINGS, INTEGRITY_KEY: '' })).toThrow(
    'The setting INTEGRITY_KEY is missing: it must be a base32 text of 32 characters.',
  );
  expect(() => readSettings({ ...SANDBOX_SETTINGS, INTEGRITY_KEY: 'hunter2' })).toThrow(
    expect.objectContaining({ message: expect.not.stringContaining('hunter2') }),
  );
});

// Lengths count exactly: the `PAYEE_INN` here has 11 digits instead of 10, and the account has 19
// instead of 20.
it.each([
  ['TELEGRAM_ADDRESS', 'http://telegram.example/'],
  ['TELEGRAM_ADDRESS', 'https://telegram.example'],
  ['TELEGRAM_ADDRESS', 'https://telegram.example/?user='],
  ['WHATSAPP_ADDRESS', 'http://whatsapp.example/send'],
  ['WHATSAPP_ADDRESS', 'https://whatsapp.example/'],
  ['WHATSAPP_ADDRESS', 'https://whatsapp.example/send?phone='],
  ['PLAY_STORE_URL', 'http://play.example/store/apps/details?id=org.example.investor'],
  ['APP_STORE_URL', 'javascript:alert(1)'],
  ['MARKET', 'windows'],
  ['ADMIN_IDS', '1017, Марина'],
  ['PAYEE_INN', '77000000171'],
  ['PAYEE_BANK_ACCOUNT', '3010181000000000001'],
])('refuses the setting %s with the value %s', (variable, value) => {
  expect(() => readSettings({ ...SANDBOX_SETTINGS, [variable]: value })).toThrow(
    `${variable} is malformed`,
  );
});

it.each([
  ['no further addresses', undefined, []],
  [
    'several further addresses',
    'https://Stage.example/, https://next.example',
    ['https://stage.example', 'https://next.example'],
  ],
])('accepts %s', (_name, given, read) => {
  const raw = { ...SANDBOX_SETTINGS, PLATFORM_OTHER_ADDRESSES: given };
  expect(readSettings(raw).otherPlatformAddresses).toEqual(read);
});

// One plain HTTP origin spoils the whole list; the good one isn't kept.
it('refuses further addresses if one of them is malformed', () => {
  const raw = {
    ...SANDBOX_SETTINGS,
    PLATFORM_OTHER_ADDRESSES: 'https://a.example,http://b.example',
  };
  expect(() => readSettings(raw)).toThrow('PLATFORM_OTHER_ADDRESSES is malformed');
});

it('reads the accounts of administrators', () => {
  expect(readSettings({ ...SANDBOX_SETTINGS, ADMIN_IDS: '1017, 2042' }).adminIds).toEqual([
    1017, 2042,
  ]);
});
