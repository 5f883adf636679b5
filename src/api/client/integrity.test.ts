/*
 * A known key and a fixed clock check the password and its time header, and an unusable key checks
 * that the request still gets headers. Both tests change the shared settings, which are restored
 * after each.
 */
import { attachLogSink, type LogLine } from '#/log';
import { settings } from '#/settings';

import { getIntegrityHeaders } from './integrity';

const { integrityKey } = settings;
afterEach(() => {
  settings.integrityKey = integrityKey;
  jest.useRealTimers();
});

it('makes the password of the RFC 6238 example', async () => {
  settings.integrityKey = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
  // 59,900 ms are cut to 59 s, which lies in the second 30-second step, counter 1.
  jest.useFakeTimers({ now: 59_900 });
  await expect(getIntegrityHeaders()).resolves.toEqual({
    'X-Client-Time': '59',
    'X-Integrity-Type': settings.integrityClientType,
    'X-Integrity-Token': '287082',
  });
});

it('sends empty headers if the key is wrong, and logs that without the key', async () => {
  // The digit 0 is not in the Base32 alphabet, so the key can't be decoded and the `catch` branch
  // runs.
  settings.integrityKey = 'MY0SECRET';
  jest.spyOn(console, 'error').mockImplementation();
  const lines: LogLine[] = [];
  const detach = attachLogSink((line) => lines.push(line));
  const headers = await getIntegrityHeaders();
  detach();
  expect(headers).toEqual({ 'X-Client-Time': '', 'X-Integrity-Type': '', 'X-Integrity-Token': '' });
  expect(lines).toHaveLength(1);
  expect(String(lines[0]!.details[0])).not.toContain('SECRET');
});
