import { NetworkRequestError, NetworkRequestStat } from '#/api/client/errors';
import { log } from '#/log';
import { settings } from '#/settings';
import { startSandbox, type Sandbox } from '#sandbox/server';
import { eventually } from '#test/testStore';

import { filterEvent, maskReport } from './crashReportFilter';
import { setCrashReportUser, startCrashReports } from './crashReports';

type Report = Parameters<typeof filterEvent>[0];

const SECRET = 'hunter2';

/** An error as handlers log it when a request has failed. */
const networkError = (cause?: unknown) =>
  new NetworkRequestError('No loans', new NetworkRequestStat(), undefined, cause);

/** Lets the tests end while timers of the SDK still run, because it never stops them. */
function detachTimers() {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = globalThis[name] as (...args: unknown[]) => NodeJS.Timeout;
    jest.spyOn(globalThis, name).mockImplementation((...args: unknown[]) => start(...args).unref());
  }
}

describe('in a build with an address for reports', () => {
  let service: Sandbox;
  beforeAll(async () => {
    // The console is silenced before the SDK starts, because the SDK listens to it.
    for (const method of ['info', 'warn', 'error'] as const) {
      jest.spyOn(console, method).mockImplementation();
    }
    detachTimers();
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
    log.info('[auth] signs in', { password: SECRET });
    log.warning(`GET https://platform.example/loans?key=${SECRET}`);
    const cause = new Error('Request failed with status code 503', { cause: { token: SECRET } });
    log.error('[loans] failed', networkError(cause), { sms_code: SECRET });
    log.error(`[pin] code=${SECRET}`);
    log.error(
      '[screen] failed to draw',
      Object.assign(new TypeError(`/login?next=${SECRET}`), { refresh: SECRET }),
    );
    await eventually(() => events().length >= 3);

    const found = events().map(({ exception, fingerprint, user: { id } = {} }) => {
      // The first value is the error itself; its causes follow.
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
    expect(sent).not.toContain(SECRET);
  });
});

const groupOf = (originalException: unknown) =>
  filterEvent({ type: undefined }, { originalException })?.fingerprint;

it.each([
  ['NETWORK ERROR', 'network-error'],
  ['Request aborted', 'network-error'],
  ['timeout of 25000ms exceeded', 'network-error'],
  ['Request failed with status code 404', 'not-found-error'],
  ['Request failed with status code 500', 'server-error'],
  ['Request failed with status code 502', 'server-unavailable'],
])('groups failed requests with the message "%s" as %s', (message, group) => {
  expect(groupOf(networkError(new Error(message)))).toEqual([group]);
  expect(groupOf(new Error(message))).toBeUndefined();
});

it.each(['Request failed with status code 401', 'request failed with status code 500'])(
  'leaves failed requests with the message "%s" ungrouped',
  (message) => {
    expect(groupOf(networkError(new Error(message)))).toBeUndefined();
    expect(groupOf(new Error(message))).toBeUndefined();
  },
);

it('keeps debug events of a production build on the phone', () => {
  const event = { type: undefined, level: 'debug' } as const;
  expect(filterEvent(event, {})).toMatchObject({ level: 'debug' });
  settings.environment = 'production';
  expect(filterEvent(event, {})).toBeNull();
  settings.environment = 'stage';
});

it('masks secrets in what the SDK gathers by itself, and keeps what helps to find the fault', () => {
  const address = `https://platform.example/loans?key=${SECRET}`;
  const report = maskReport({
    request: { url: address, query_string: `key=${SECRET}`, headers: { Cookie: SECRET } },
    breadcrumbs: [{ data: { url: address, from: `/login#${SECRET}`, status_code: 404 } }],
    contexts: { response: { body: `{"access":"${SECRET}"}` } },
    spans: [
      {
        description: `GET ${address}`,
        data: {
          'http.query': `?key=${SECRET}`,
          'http.fragment': `#${SECRET}`,
          'url.full': address,
        },
        span_id: '1',
        trace_id: '2',
        start_timestamp: 3,
      },
    ],
    exception: { values: [{ stacktrace: { frames: [{ filename: 'app:///main', lineno: 7 }] } }] },
  });
  expect(JSON.stringify(report)).not.toContain(SECRET);
  expect(report).toMatchObject({
    breadcrumbs: [{ data: { status_code: 404 } }],
    exception: { values: [{ stacktrace: { frames: [{ filename: 'app:///main', lineno: 7 }] } }] },
  });
});
