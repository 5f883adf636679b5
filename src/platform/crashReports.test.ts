import { NetworkRequestError, NetworkRequestStat } from '#/api/client/errors';
import { log } from '#/log';
import { settings } from '#/settings';
import { startSandbox, type Sandbox } from '#sandbox/server';
import { eventually } from '#test/testStore';

import { filterEvent, maskReport } from './crashReportFilter';
import { setCrashReportUser, startCrashReports } from './crashReports';

type Report = Parameters<typeof filterEvent>[0];

const MARK = 'hunter2';

const networkError = (cause?: unknown) =>
  new NetworkRequestError('No loans', new NetworkRequestStat(), undefined, cause);

/** The SDK never stops its timers, and the tests would never end. */
function letGoOfTimers() {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = globalThis[name] as (...args: unknown[]) => NodeJS.Timeout;
    jest.spyOn(globalThis, name).mockImplementation((...args: unknown[]) => start(...args).unref());
  }
}

describe('with somewhere to go', () => {
  let service: Sandbox;
  beforeAll(async () => {
    // Before the SDK, which listens to the console as well.
    for (const method of ['info', 'warn', 'error'] as const) {
      jest.spyOn(console, method).mockImplementation();
    }
    letGoOfTimers();
    service = await startSandbox();
    settings.crashReportsDsn = `${service.address.replace('//', `//${'0'.repeat(32)}@`)}/10`;
    startCrashReports();
  });
  afterAll(() => service.stop());

  const events = () =>
    service.world.crashReports.flatMap(({ type, content }) =>
      type === 'event' ? (content as unknown as Report) : [],
    );

  it('reports each error once, grouped by its reason, and keeps secrets on the phone', async () => {
    setCrashReportUser({ id: 'investor_1017', email: 'orlova@example.org' });
    log.info('[auth] signs in', { password: MARK });
    log.warning(`GET https://platform.example/loans?key=${MARK}`);
    const cause = new Error('Request failed with status code 503', { cause: { token: MARK } });
    log.error('[loans] failed', networkError(cause), { sms_code: MARK });
    log.error(`[pin] code=${MARK}`);
    log.error(
      '[screen] failed to draw',
      Object.assign(new TypeError(`/login?next=${MARK}`), { refresh: MARK }),
    );
    await eventually(() => events().length >= 3);

    const found = events().map(({ exception, fingerprint, user: { id } = {} }) => {
      // The causes of an error stand after it.
      const [{ type, value } = {}] = exception?.values ?? [];
      return { what: type ?? value, fingerprint, id };
    });
    const id = 'investor_1017';
    expect(found).toHaveLength(3);
    expect(found).toEqual(
      expect.arrayContaining([
        { what: 'NetworkRequestError', fingerprint: ['server-unavailable'], id },
        { what: '[pin] code=***', id },
        { what: 'TypeError', id },
      ]),
    );
    const sent = JSON.stringify(service.world.crashReports);
    expect(sent).toContain('[auth] signs in');
    expect(sent).not.toContain(MARK);
  });
});

it.each([
  ['NETWORK ERROR', 'network-error'],
  ['Request aborted', 'network-error'],
  ['timeout of 25000ms exceeded', 'network-error'],
  ['Request failed with status code 404', 'not-found-error'],
  ['Request failed with status code 500', 'server-error'],
  ['Request failed with status code 502', 'server-unavailable'],
  ['Request failed with status code 401', undefined],
  ['request failed with status code 500', undefined],
])('groups requests that failed with "%s" as %s', (message, group) => {
  const fingerprint = group && [group];
  const groupOf = (originalException: unknown) =>
    filterEvent({ type: undefined }, { originalException })?.fingerprint;
  expect(groupOf(networkError(new Error(message)))).toEqual(fingerprint);
  expect(groupOf(new Error(message))).toBeUndefined();
});

it('keeps debug events of a production build on the phone', () => {
  const event = { type: undefined, level: 'debug' } as const;
  expect(filterEvent(event, {})).toMatchObject({ level: 'debug' });
  settings.environment = 'production';
  expect(filterEvent(event, {})).toBeNull();
  settings.environment = 'stage';
});

it('masks what the SDK gathers by itself, and leaves what finds the fault', () => {
  const address = `https://platform.example/loans?key=${MARK}`;
  const report = maskReport({
    request: { url: address, query_string: `key=${MARK}`, headers: { Cookie: MARK } },
    breadcrumbs: [{ data: { url: address, from: `/login#${MARK}`, status_code: 404 } }],
    contexts: { response: { body: `{"access":"${MARK}"}` } },
    spans: [
      {
        description: `GET ${address}`,
        data: { 'http.query': `?key=${MARK}`, 'http.fragment': `#${MARK}`, 'url.full': address },
        span_id: '1',
        trace_id: '2',
        start_timestamp: 3,
      },
    ],
    exception: { values: [{ stacktrace: { frames: [{ filename: 'app:///main', lineno: 7 }] } }] },
  });
  expect(JSON.stringify(report)).not.toContain(MARK);
  expect(report).toMatchObject({
    breadcrumbs: [{ data: { status_code: 404 } }],
    exception: { values: [{ stacktrace: { frames: [{ filename: 'app:///main', lineno: 7 }] } }] },
  });
});
