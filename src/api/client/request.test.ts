import { inspect } from 'node:util';

import * as keychain from 'expo-secure-store';

import { settings } from '#/settings';
import { startSandbox, type Sandbox } from '#sandbox/server';

import type { RequestFailure } from './errors';
import { sendRequest } from './http';
import {
  apiGetRequest,
  apiPostRequest,
  apiPublicGetRequest,
  apiPublicPostRequest,
} from './request';
import { registerTokenProvider } from './token';

let sandbox: Sandbox;

beforeEach(async () => {
  sandbox = await startSandbox();
  settings.platformAddress = sandbox.address;
  const { access } = sandbox.world.signIn();
  registerTokenProvider(async () => access);
});
afterEach(() => sandbox.stop());

const failureOf = (request: Promise<unknown>): Promise<RequestFailure> =>
  request.then(
    () => Promise.reject(new Error('The request succeeded')),
    (error: RequestFailure) => error,
  );

it('sends the access token, even if the caller passes another one', async () => {
  const headers = { authorization: 'Bearer other', 'content-type': 'text/plain' };
  const answer = await apiGetRequest('/account/info', { headers });
  expect(answer).toEqual({ status: 'OK', data: sandbox.world.accounts[0].info });
  expect(sandbox.requests[0]!.headers['content-type']).toBe('text/plain');
});

it.each([
  ['no access token', null],
  ['an empty access token', ''],
])('with %s, only public requests are sent', async (_name, token) => {
  registerTokenProvider(async () => token);
  await expect(apiPostRequest('/account/info', { pin: 1 })).rejects.toMatchObject({
    name: 'UnauthorizedRequestError',
    message: 'Token is not provided',
  });
  expect(sandbox.requests).toEqual([]);
  await expect(apiPublicGetRequest('/public/app/version')).resolves.toHaveProperty('data.latest');
  expect(sandbox.requests[0]!.headers).not.toHaveProperty('authorization');
});

it('takes a path with "~" from the root of the site', async () => {
  const { address, response } = await failureOf(apiGetRequest('~/api/news/5/v1?platform=mobile'));
  expect(address).toBe(`${sandbox.address}/api/news/5/v1`);
  expect(response?.status).toBe(404);
  expect(sandbox.requests[0]!.query).toEqual({ platform: 'mobile' });
});

/** Loads the client anew, as after a restart of the app: only the phone's keychain stays. */
function restart(): typeof import('./request') {
  jest.resetModules();
  jest.doMock('expo-secure-store', () => keychain);
  jest.requireActual('#/settings').settings.platformAddress = sandbox.address;
  return jest.requireActual('./request');
}

it('sends the csrf cookie back, after a restart too, and to the platform only', async () => {
  const cookie = (await fetch(sandbox.address)).headers.get('set-cookie') ?? '';
  const csrf = /csrftoken=([^;]+)/.exec(cookie)?.[1];
  await apiPublicGetRequest('/public/app/version');
  await apiPublicPostRequest('/token/refresh/', sandbox.world.signIn());
  await restart().apiPublicPostRequest('/token/refresh/', sandbox.world.signIn());
  const tokens = sandbox.requests.map(({ headers }) => headers['x-csrftoken']);
  expect(tokens).toEqual([undefined, csrf, csrf]);

  const foreign = await startSandbox();
  const address = `${foreign.address}/invest/api/public/app/version`;
  const names = { xsrfCookieName: 'csrftoken', xsrfHeaderName: 'X-CSRFToken' };
  await sendRequest({ method: 'GET', address, ...names });
  await foreign.stop();
  expect(foreign.requests[0]?.headers).not.toHaveProperty('x-csrftoken');
});

it.each([
  ['lost', () => keychain.deleteItemAsync('cookie.csrftoken')],
  ['an older one', () => keychain.setItemAsync('cookie.csrftoken', 'older')],
])('a phone whose copy of the csrf cookie is %s can still send forms', async (_, damage) => {
  // Like a phone, this keeps the cookie and sends it back by itself.
  let cookie = '';
  const send = fetch;
  const sending = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const headers = { ...(options?.headers as object), ...(cookie && { cookie }) };
    const response = await send(address, { ...options, headers });
    cookie = response.headers.get('set-cookie')?.split(';')[0] ?? cookie;
    return response;
  });
  await apiPublicGetRequest('/public/app/version');
  await damage();

  const forgetCookies = async () => {
    cookie = '';
  };
  jest.doMock('#/platform/phoneCookies', () => ({ forgetCookies }));
  const { apiPublicPostRequest: post } = restart();
  await post('/token/refresh/', sandbox.world.signIn());
  await post('/token/refresh/', sandbox.world.signIn());
  // Only the first form is refused, and then sent again.
  expect(sandbox.requests.map(({ status }) => status)).toEqual([200, 403, 200, 200]);
  sending.mockRestore();
});

it.each([
  ['an answer', 200],
  ['a failure', 404],
])('%s that repeats the access token is passed on without it', async (_, status) => {
  sandbox.interfere('GET /invest/api/account/info', { status, echo: true });
  const answer = await apiGetRequest('/account/info').catch(
    ({ response }: RequestFailure) => response?.data,
  );
  expect(answer).toMatchObject({ status: 'error', error: 'Не принято: ***' });
});

it('a failed request tells what was asked and answered, but holds no secret of the request', async () => {
  const data = { password: ['Неверный пароль'] };
  sandbox.interfere('POST /invest/api/login', { status: 400, body: data });
  const failure = await failureOf(
    apiPostRequest(
      '/login?code=hunter2',
      { password: 'hunter2' },
      { headers: { 'X-Sign': 'hunter2' } },
    ),
  );
  expect(failure).toMatchObject({
    name: 'RequestError',
    message: 'Request failed with status code 400',
    method: 'POST',
    address: `${sandbox.address}/invest/api/login`,
    response: { status: 400, data },
  });
  const text = inspect(failure, { depth: 9, showHidden: true }) + JSON.stringify(failure);
  expect(text).not.toMatch(/hunter2|bearer/i);
});
