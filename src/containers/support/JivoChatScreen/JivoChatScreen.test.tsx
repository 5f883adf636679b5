import { act, screen, waitFor } from '@testing-library/react-native';
import { Profiler } from 'react';
import { Dimensions, Linking } from 'react-native';
import { WebView } from 'react-native-webview';

import { registerTokenProvider } from '#/api/client/token';
import { injectJavaScript, mounted } from '#/platform/__mocks__/react-native-webview';
import { buildSecureStoreKey, readEntry, writeEntry } from '#/platform/secureEntries';
import { settings } from '#/settings';
import { infoHandler } from '#/state/account';
import { clearGlobalFetchStates, resetAccount } from '#/state/framework';
import { getJivoState, jivoStateFormHandler, jivoStateHandler } from '#/state/jivo';
import { renderScreen } from '#test/renderScreen';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { JivoChatScreen } from './JivoChatScreen';

const platform = useSandbox();
useLog();

const KEY = buildSecureStoreKey('jivo-state', 1017);
const state = { jv_store_a: 'Орлова' };

beforeEach(async () => {
  await writeEntry(`${KEY}_keys`, '["jv_store_a"]');
  await writeEntry(`${KEY}__jv_store_a`, '"Орлова"');
});

const page = () => screen.UNSAFE_getByType(WebView).props;

async function openChat() {
  const drawn = jest.fn();
  const app = await renderScreen(
    {},
    <Profiler id="chat" onRender={drawn}>
      <JivoChatScreen />
    </Profiler>,
  );
  await waitFor(() => page());
  const url = `${settings.platformAddress}/invest/v3/`;
  const report = async (data: object) => {
    const before = app.countOf(jivoStateFormHandler.SUCCESS);
    const text = JSON.stringify({ id: 'jivo_state', data });
    await act(async () => {
      page().onMessage({ nativeEvent: { url, data: text } });
      await eventually(() => app.countOf(jivoStateFormHandler.SUCCESS) > before);
    });
  };
  return { ...app, drawn, report };
}

it('the page gets what it had stored, and after a new load also what it has reported since', async () => {
  const { report } = await openChat();
  act(() => void page().onLoad());
  await report({ ...state, jv_store_b: 1, token: 'hunter2' });
  act(() => void page().onLoad());
  expect(injectJavaScript.mock.calls.map(([script]) => script.split('\n')[0])).toEqual([
    `initialize(${JSON.stringify(state)})`,
    `initialize(${JSON.stringify({ ...state, jv_store_b: 1 })})`,
  ]);
});

it('the next account gets a page of its own, and nothing of the last one', async () => {
  const { dispatch, report, store } = await openChat();
  act(() => void page().onLoad());
  const { access } = platform.current.world.signIn(2042);
  registerTokenProvider(async () => access);
  injectJavaScript.mockClear();
  mounted.mockClear();
  dispatch(resetAccount());
  expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
  dispatch(clearGlobalFetchStates());
  await waitFor(() => expect(mounted).toHaveBeenCalledTimes(1));
  act(() => void page().onLoad());
  expect(injectJavaScript.mock.calls).toEqual([['initialize({})\n;true;']]);
  await report({ jv_store_a: 'Гавань' });
  expect(getJivoState(store.getState())).toEqual({ jv_store_a: 'Гавань' });
  expect(await readEntry(`${KEY}__jv_store_a`)).toBe('"Орлова"');
});

it('the support learns the name of the investor, whatever is in it', async () => {
  const name = "$& {{$jivo_id}} {{$account}} </script><!-- 'О`Нил'";
  const data = { id: 1017, name, email: 'a@b.example', phone: '79160000017', account_type: 20 };
  platform.current.interfere('GET /invest/api/account/info', { body: { status: 'OK', data } });
  await openChat();
  const { html } = page().source as { html: string };
  const [, contact = ''] = /const contact = (.*);/.exec(html) ?? [];
  expect(contact).not.toContain('<');
  expect(JSON.parse(contact)).toMatchObject({
    id: '1017',
    type: 'investor',
    name,
    account_type: '20',
  });
});

it('while the chat service hangs, an open chat adds no requests to it', async () => {
  const { report } = await openChat();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('GET /client/{siteId}/{widgetId}/messages', { hold });
  const asked = () => platform.current.requests.filter(({ path }) => path.startsWith('/client/'));
  const client = { [`jv_store_${settings.jivoWidgetId}_client`]: { client_id: 'a' } };
  await report(client);
  await report(client);
  await eventually(() => asked().length > 0);
  await report(client);
  await report(client);
  await settled(100);
  release();
  expect(asked()).toHaveLength(1);
});

it('an unchanged report draws nothing anew', async () => {
  const { drawn, report } = await openChat();
  await report(state);
  drawn.mockClear();
  await report(state);
  expect(drawn).not.toHaveBeenCalled();
});

it('the page stays while the data are loaded again, even if that fails', async () => {
  const { dispatch, store } = await openChat();
  const { source } = page();
  mounted.mockClear();
  // Android makes the window smaller while the keyboard is open.
  const window = Dimensions.get('window');
  act(() => Dimensions.set({ window: { ...window, height: 300 } }));
  platform.current.interfere('GET /invest/api/account/info', { status: 500, times: 1 });
  for (const isExpected of [infoHandler.isError, infoHandler.ready]) {
    dispatch(clearGlobalFetchStates());
    await waitFor(() => expect(isExpected(store.getState())).toBe(true));
    await waitFor(() => expect(jivoStateHandler.ready(store.getState())).toBe(true));
    expect(page().source).toEqual(source);
  }
  expect(mounted).not.toHaveBeenCalled();
});

it('a link opens the dialler or the mail app, and nothing else', async () => {
  await openChat();
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const links = [
    'https://evil.example/',
    'sms:88000000017',
    'tel:88000000017',
    'mailto:a@b.example',
  ];
  const isFollowed = links.map((url) => page().onShouldStartLoadWithRequest({ url }) as boolean);
  await waitFor(() => expect(open.mock.calls.flat()).toEqual(links.slice(2)));
  expect(isFollowed).toEqual([false, false, false, false]);
});
