import { attachLogSink, log, type LogLine } from './log';

const MARK = 'hunter2';

function logged(write: () => void): LogLine {
  const lines: LogLine[] = [];
  const detach = attachLogSink((line) => lines.push(line));
  const quiet = jest.spyOn(console, 'info').mockImplementation();
  write();
  quiet.mockRestore();
  detach();
  return lines[0]!;
}

const circular: Record<string, unknown> = { password: MARK };
circular.self = circular;

it.each<[string, unknown]>([
  ['a field', { password: MARK, sms_id: MARK, refresh: MARK, pinCode: 2718, accessToken: MARK }],
  ['a nested field', [{ values: { 'X-Integrity-Token': MARK } }]],
  [
    "the chat's ids of an investor",
    {
      a: { client_id: MARK, visitorId: MARK },
      b: { 'x-jv-client-id': MARK, 'x-visitor-id': MARK },
    },
  ],
  ['headers', new Headers({ Authorization: `Bearer ${MARK}` })],
  ['form data', new Map([['code', MARK]])],
  ['an address', `GET https://platform.example/login?access_token=${MARK}&x=1 failed`],
  ['a relative address', `/invest/api/docs?key=${MARK}`],
  ['an address with a fragment', new URL(`https://platform.example/#${MARK}`)],
  ['a JSON text', JSON.stringify({ body: JSON.stringify({ password: MARK }) })],
  ['a JSON text inside a sentence', `sent {"sms_code":"${MARK}","n":1}`],
  ['a JSON text that broke off', `{"data":{"access":"${MARK}`],
  ['a password with a quote', `sent {"password":"a\\"${MARK}"}`],
  ['an escaped JSON text', `sent "{\\"password\\":\\"a ${MARK}\\"}"`],
  ['a list that broke off', `{"codes":["1","${MARK}"`],
  ['a header in a sentence', `Authorization: Bearer ${MARK}${MARK}`],
  ['an error', new Error(`token=${MARK}`, { cause: { config: { token: MARK } } })],
  ['a record that holds itself', circular],
])('masks secrets in %s', (_, given) => {
  const { details, message } = logged(() => log.info(String(given), given));
  const [detail] = details;
  const text = detail instanceof Error ? [detail.message, detail.stack, detail.cause] : detail;
  expect(JSON.stringify([text, message], (_key, value) => value ?? null)).not.toMatch(
    /hunter2|2718/,
  );
});

it('keeps what helps to find a fault', () => {
  const cause = new TypeError('Request failed with status code 404');
  const { details } = logged(() =>
    log.info('x', { status_code: 404, token: null, code_sent: true, path: '/loans/7' }, cause),
  );
  expect(details[0]).toEqual({ status_code: 404, token: null, code_sent: true, path: '/loans/7' });
  expect(details[1]).toBeInstanceOf(TypeError);
  expect(details[1]).toMatchObject({ name: 'TypeError', message: cause.message });
  const place = 'at draw (https://dev.example/index.bundle?platform=ios:12:34)';
  expect(logged(() => log.info(place)).message).toMatch(/index\.bundle\?\*\*\*:12:34\)$/);
});

it('cuts a long error page, and still masks a secret at its cut', () => {
  const { message } = logged(() =>
    log.info(`${'a '.repeat(4990)}"token": "hunter2${'x'.repeat(200_000)}`),
  );
  expect(message.length).toBeLessThan(11_000);
  expect(message).not.toContain('hunter2');
});

it.each(['a', 'a/', 'a-', 'a: ', '"'])('masks a long answer of %j within a second', (piece) => {
  const before = process.cpuUsage();
  logged(() => log.info('x', piece.repeat(60_000)));
  const { user, system } = process.cpuUsage(before);
  expect((user + system) / 1000).toBeLessThan(1000);
});
