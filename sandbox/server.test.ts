/*
 * Tests the sandbox over real HTTP, against a server that is started anew for every test. The
 * server runs in the same process, so a test can sign in, read expected values and change data
 * through `sandbox.world` without asking a route. The later tests make routes late or lose them,
 * and check the state in which that leaves the server.
 */
import { once } from 'node:events';
import { connect } from 'node:net';

import { startSandbox, type Sandbox } from './server';

const INFO = '/invest/api/account/info';
const LOANS = '/invest/api/portfolio/loans';
const REFRESH = '/invest/api/token/refresh/';
const UPLOAD = '/invest/api/upload';

let sandbox: Sandbox;

// Without a port the system picks a free one, so sandboxes that run side by side don't collide.
beforeEach(async () => {
  sandbox = await startSandbox();
});

// A faked clock must not leak into the next test. The returned promise makes Jest wait until the
// port is closed.
afterEach(() => {
  jest.restoreAllMocks();
  return sandbox.stop();
});

/**
 * Works only inside a test, because `sandbox` is set by `beforeEach`. Without an id it signs in
 * the first account.
 */
const bearer = (accountId?: number) => ({
  Authorization: `Bearer ${sandbox.world.signIn(accountId).access}`,
});

const portOf = ({ address }: Sandbox) => Number(new URL(address).port);

async function ask(path: string, options: RequestInit = {}) {
  const response = await fetch(sandbox.address + path, options);
  return { status: response.status, body: await response.json() };
}

/**
 * Without a Content-Type in `headers`, fetch labels the string as text/plain, so these tests rely
 * on the server reading it as JSON all the same.
 */
const post = (path: string, fields: object, headers = {}) =>
  ask(path, { method: 'POST', body: JSON.stringify(fields), headers });

it.each([
  { name: 'the first account', own: 0, other: 1 },
  { name: 'the second account', own: 1, other: 0 },
])('shows $name its own data only', async ({ own, other }) => {
  const { accounts } = sandbox.world;
  const headers = bearer(accounts[own]?.info.id);
  const list = await ask(`${LOANS}?limit=1000`, { headers });
  // The round trip through JSON gives the expected value the form it has on the wire, where dates
  // are strings and undefined fields are gone.
  expect(list.body.data).toEqual(JSON.parse(JSON.stringify(accounts[own]?.contracts)));
  expect((await ask(INFO, { headers })).body.data).toEqual(accounts[own]?.info);

  const askDetails = (index: number) =>
    ask(`${LOANS}/${accounts[index]?.contracts[0]?.id}/details`, { headers });
  expect((await askDetails(own)).body.data.schedule).not.toHaveLength(0);
  // Another investor's loan is answered as if it didn't exist.
  expect((await askDetails(other)).status).toBe(404);
});

it('refuses a wrong and an expired access token', async () => {
  const headers = bearer();
  expect((await ask(INFO, { headers })).status).toBe(200);
  expect((await ask(INFO)).status).toBe(401);
  expect((await ask(INFO, { headers: { Authorization: 'Bearer wrong' } })).status).toBe(401);

  // The server shares this clock, so its tokens age by an hour too. The argument is computed while
  // the spy still calls the real `Date.now`, and from then on the time stands still.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  expect((await ask(INFO, { headers })).status).toBe(401);
});

it('gives new tokens for a refresh token once', async () => {
  const { refresh } = sandbox.world.signIn();
  const renewed = await post(REFRESH, { refresh });
  const headers = { Authorization: `Bearer ${renewed.body.access}` };
  expect((await ask(INFO, { headers })).status).toBe(200);
  expect((await post(REFRESH, { refresh })).status).toBe(401);
  // Trying the spent token again must not revoke the one that replaced it.
  expect((await post(REFRESH, { refresh: renewed.body.refresh })).status).toBe(200);
});

it('searches, filters and sorts a list before it cuts out a page', async () => {
  const headers = bearer();
  const query = new URLSearchParams({
    search: 'СТРОЙ',
    filter: JSON.stringify([{ field: 'status', values: ['active', 'closed'] }]),
    sort_field: 'amount',
    sort_dir: 'asc',
    limit: '4',
  });
  // Repeats the query by hand. The capitals in `search` must match names in any case, and `filter`
  // makes a new array, so sorting leaves the world's own order alone.
  const amounts = sandbox.world.accounts[0].contracts
    .filter(({ company, status }) => /строй/i.test(company) && /^(active|closed)$/.test(status))
    .map(({ amount }) => amount)
    .sort((a, b) => a - b);

  const first = await ask(`${LOANS}?${query}`, { headers });
  const second = await ask(`${LOANS}?${query}&offset=4`, { headers });
  // `total` counts the matches before the page is cut out, so it can exceed the limit of 4.
  expect(first.body.total).toBe(amounts.length);
  expect([...first.body.data, ...second.body.data].map(({ amount }) => amount)).toEqual(
    amounts.slice(0, 8),
  );
  // Without a fifth match the second page would be empty, and `offset` would go untested.
  expect(second.body.data).not.toHaveLength(0);
});

it.each([
  ['a misspelt sort field', `${LOANS}?sort_field=dates`, 400],
  ['a malformed filter', `${LOANS}?filter={"field":"status"}`, 400],
  ['a malformed path', `${INFO}/%zz`, 400],
  ['an unknown route', '/invest/api/nothing', 404],
])('refuses %s', async (_, path, status) => {
  // The valid token makes sure that the status comes from the malformed part and not from a
  // missing sign-in.
  expect((await ask(path, { headers: bearer() })).status).toBe(status);
});

it('keeps the bytes of uploaded files, whatever they are', async () => {
  const bytes = Buffer.from([0, 255, 13, 10, 45, 45, 13, 10, 200, 0]);
  const form = new FormData();
  // In a multipart body fetch writes these quotes as %22, so the server has to turn them back.
  form.append('passport-main', new Blob([bytes]), 'Скан "1".jpg');
  form.append('passport-main', new Blob([]), 'empty.jpg');
  // A field that is no file must not appear among the documents, whereas the empty file above gets
  // a number of its own.
  form.append('comment', 'да');
  const { body } = await ask(UPLOAD, { method: 'POST', body: form, headers: bearer() });

  expect(body).toEqual({ status: 'OK', documents: { 'passport-main': [1, 2] } });
  expect(sandbox.world.accounts[0].documents[0]).toMatchObject({
    name: 'passport-main',
    filename: 'Скан "1".jpg',
    content: bytes,
  });
});

it.each([
  ['cut off in the middle', 'multipart/form-data; boundary=X', '--X\r\nContent-Disposition: form'],
  ['without a boundary', 'multipart/form-data', 'a'],
  ['of malformed JSON', 'application/json', '{"refresh": '],
])('answers 400 to a body %s', async (_, type, body) => {
  const headers = { ...bearer(), 'Content-Type': type };
  expect((await ask(UPLOAD, { method: 'POST', body, headers })).status).toBe(400);
});

it('refuses a POST that carries the CSRF cookie but does not repeat it in a header', async () => {
  // This request has no token and is refused, but the cookie is set before any route is chosen, so
  // it comes with the refusal too.
  const [cookie = ''] = (await fetch(sandbox.address + INFO)).headers.getSetCookie();
  const [, token = ''] = /^csrftoken=([^;]+); Path=\//.exec(cookie) ?? [];
  // Signs in for each attempt, since a refresh token works once and a spent one would give 401.
  const refreshWith = (headers: object) =>
    post(REFRESH, { refresh: sandbox.world.signIn().refresh }, headers);

  // The other cookie in front checks that the token is found by its name, wherever it stands.
  const Cookie = `theme=dark; csrftoken=${token}`;
  expect((await refreshWith({ Cookie })).status).toBe(403);
  expect((await refreshWith({ Cookie, 'X-CSRFToken': 'other' })).status).toBe(403);
  expect((await refreshWith({ Cookie, 'X-CSRFToken': token })).status).toBe(200);
  // A client that sends no cookie has nothing to repeat, and is let through.
  expect((await refreshWith({})).status).toBe(200);
});

describe('a route that is interfered with', () => {
  it('fails as often as told, then works again', async () => {
    const headers = bearer();
    sandbox.interfere(`GET ${INFO}`, { status: 502, body: { detail: 'Gone' }, times: 2 });
    const answers = [
      await ask(INFO, { headers }),
      await ask(INFO, { headers }),
      await ask(INFO, { headers }),
    ];
    expect(answers.map(({ status }) => status)).toEqual([502, 502, 200]);
    expect(answers[0]?.body).toEqual({ detail: 'Gone' });
    // Answers that were interfered with are recorded too, with the status that the client saw.
    expect(sandbox.requests.map(({ status }) => status)).toEqual([502, 502, 200]);
  });

  // A lost request never reaches the route, so its token stays unspent. A lost answer means that
  // the route has run and spent the token, and the client never got the new one.
  it.each([
    { lose: 'request', outcome: 'can still be used', status: 200 },
    { lose: 'answer', outcome: 'is used up', status: 401 },
  ] as const)(
    'loses the $lose, after which the refresh token $outcome',
    async ({ lose, status }) => {
      const { refresh } = sandbox.world.signIn();
      // Without `times` the interference lasts until `undo`, which therefore has to come before
      // the second attempt.
      const undo = sandbox.interfere(`POST ${REFRESH}`, { lose });
      await expect(post(REFRESH, { refresh })).rejects.toThrow('fetch failed');
      undo();
      expect((await post(REFRESH, { refresh })).status).toBe(status);
    },
  );

  it('answers late, with what was true when the request came', async () => {
    const headers = bearer();
    const [{ info }] = sandbox.world.accounts;
    const oldName = info.name;
    const began = performance.now();
    // The delay holds for one request, so the first takes it and the second is answered at once.
    // Awaiting the second gives the first time to arrive before the name changes.
    sandbox.interfere('GET /invest/api/account/{resource}', { delay: 80, times: 1 });
    const late = ask(INFO, { headers });
    await ask(INFO, { headers });
    info.name = 'Новое имя';
    expect((await late).body.data.name).toBe(oldName);
    // A little less than the delay of 80, because timers may fire slightly early.
    expect(performance.now() - began).toBeGreaterThan(75);
  });

  it('can also be made to fail over HTTP', async () => {
    const headers = bearer();
    await post('/sandbox/interfere', { route: `GET ${INFO}`, status: 500 });
    expect((await ask(INFO, { headers })).status).toBe(500);
    await ask('/sandbox/interfere', { method: 'DELETE' });
    expect((await ask(INFO, { headers })).status).toBe(200);
    // Requests to "/sandbox/" itself aren't recorded, or the two lists would differ.
    expect((await ask('/sandbox/requests')).body).toEqual(sandbox.requests);
    expect((await post('/sandbox/interfere', { route: INFO, status: 500 })).status).toBe(400);
  });
});

it('takes another port when the wanted one is in use', async () => {
  const other = await startSandbox({ port: portOf(sandbox) });
  expect(portOf(other)).not.toBe(portOf(sandbox));
  await other.stop();
});

it('stops at once, although a request is being answered and a connection is idle', async () => {
  const other = await startSandbox();
  other.interfere(`GET ${INFO}`, { delay: 60_000 });
  // Catching at once keeps the later failure from counting as an unhandled rejection, and turns it
  // into text to compare.
  const pending = fetch(other.address + INFO).catch(String);
  const idle = connect(portOf(other), '127.0.0.1');
  await once(idle, 'connect');
  // This round trip gives the pending request time to arrive, so that `stop` really meets one.
  await fetch(`${other.address}/sandbox/requests`);
  expect(other.requests).toHaveLength(1);

  await other.stop();
  expect(await pending).toContain('fetch failed');
  idle.destroy();
});
