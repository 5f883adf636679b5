import * as keychain from 'expo-secure-store';

import { registerTokenProvider } from '#/api/client/token';
import { buildSecureStoreKey, readEntry, writeEntry } from '#/platform/secureEntries';
import { settings } from '#/settings';
import { say, type Conversation } from '#sandbox/supportChat';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import {
  clearGlobalFetchStates,
  getToasts,
  resetAccount,
  UNDEFINED_NETWORK_ERROR,
} from '../framework';

import {
  getJivoState,
  getUnreadCount,
  jivoStateFormHandler,
  jivoStateHandler,
  jivoUnreadMessagesHandler as unread,
  pickWidgetEntries,
  updateJivoState,
  type JivoWidgetState,
} from '.';

const platform = useSandbox();
const log = useLog();

const ACCOUNT = 1017;
const MESSAGES = 'GET /client/{siteId}/{widgetId}/messages';
const CLIENT = `jv_store_${settings.jivoWidgetId}_client`;
const APP = `jv_store_${settings.jivoWidgetId}_app`;

const keyOf = (name: string, account = ACCOUNT) =>
  `${buildSecureStoreKey('jivo-state', account)}${name}`;

async function store(state: JivoWidgetState, account = ACCOUNT) {
  await writeEntry(keyOf('_keys', account), JSON.stringify(Object.keys(state)));
  for (const [name, value] of Object.entries(state)) {
    await writeEntry(keyOf(`__${name}`, account), JSON.stringify(value));
  }
}

/** Requests to the chat service, in the form "script" or "client". */
const asked = () =>
  platform.current.requests.flatMap(({ path }) => /^\/(script|client)\//.exec(path)?.[1] ?? []);

/** Gives the investor a conversation with one unread answer. */
async function converse(): Promise<Conversation> {
  const conversation: Conversation = {
    client_id: 'hunter-client',
    visitorId: 'hunter-visitor',
    contact: {},
    messages: [],
  };
  say(conversation, 'client', 'Где деньги?');
  say(conversation, 'agent', 'В пути');
  platform.current.world.conversations.push(conversation);
  const { client_id, visitorId } = conversation;
  await store({ [CLIENT]: { client_id, visitorId }, [APP]: { lastMsgId: 1001 } });
  return conversation;
}

beforeEach(async () => store({}));

async function openStore() {
  const app = await startStore({});
  const refresh = async () => {
    const ends = () => app.countOf(unread.FETCH_DONE) + app.countOf(unread.FETCH_ERROR);
    const before = ends();
    app.store.dispatch(unread.fetchUpdate());
    await eventually(() => ends() > before);
    return getUnreadCount(app.store.getState());
  };
  return { ...app, refresh };
}

it.each<[string, JivoWidgetState]>([
  ['who has never opened the chat', {}],
  ['who has never written', { [CLIENT]: { visitorId: 'a' }, [APP]: {} }],
])('the chat service hears nothing of an investor %s', async (_, state) => {
  await store(state);
  const { refresh } = await openStore();
  expect([await refresh(), await refresh(), asked()]).toEqual([0, 0, []]);
});

it('only answers that came after the last message seen are counted, and the configuration is kept', async () => {
  const conversation = await converse();
  const { refresh } = await openStore();
  expect(await refresh()).toBe(1);
  say(conversation, 'client', 'Когда?');
  say(conversation, 'agent', 'Завтра');
  expect(await refresh()).toBe(2);
  expect(asked()).toEqual(['script', 'client', 'client']);
  const data = { messages: conversation.messages.slice(-1) };
  platform.current.interfere(MESSAGES, { body: { status: 'OK', data } });
  expect(await refresh()).toBe(1);
});

it.each([
  ['refuses the visitor', MESSAGES, { status: 401 }],
  ['is down', MESSAGES, { status: 503 }],
  ['breaks the connection', MESSAGES, { lose: 'request' }],
  ['answers with an error', MESSAGES, { body: { status: 'error', error: 'hunter-client' } }],
  ['gives no configuration', 'GET /script/widget/config/{widgetId}', { status: 502 }],
] as const)(
  'while the chat service %s, the count stays, and nobody is disturbed',
  async (_, route, how) => {
    const conversation = await converse();
    const { refresh, countOf, store: app } = await openStore();
    await refresh();
    say(conversation, 'agent', 'Вы здесь?');
    app.dispatch(clearGlobalFetchStates());
    const undo = platform.current.interfere(route, how);
    expect([await refresh(), await refresh()]).toEqual([1, 1]);
    expect(getToasts(app.getState())).toEqual([]);
    expect(countOf(UNDEFINED_NETWORK_ERROR)).toBe(0);
    const own = log.filter(({ message }) => message.includes('jivo'));
    expect(new Set(own.map(({ level }) => level))).toEqual(new Set(['warning']));
    expect(JSON.stringify(log)).not.toContain('hunter');
    undo();
    expect(await refresh()).toBe(2);
  },
);

it('a slow answer counts although the next refresh has begun, unless a newer one was faster', async () => {
  const conversation = await converse();
  const { refresh, until, store: app } = await openStore();
  await refresh();
  /** Begins a refresh whose answer, as it is now, comes only when the returned function is called. */
  const refreshSlowly = async () => {
    let release = () => {};
    const hold = new Promise<void>((resolve) => (release = resolve));
    const before = asked().length;
    platform.current.interfere(MESSAGES, { hold, times: 1 });
    app.dispatch(unread.fetchUpdate());
    await eventually(() => asked().length > before);
    return release;
  };
  say(conversation, 'agent', 'Первый');
  const releaseFirst = await refreshSlowly();
  const releaseSecond = await refreshSlowly();
  releaseFirst();
  await until((state) => getUnreadCount(state) === 2);

  say(conversation, 'agent', 'Второй');
  expect(await refresh()).toBe(3);
  releaseSecond();
  await answered(platform.current.requests.at(-2));
  expect(getUnreadCount(app.getState())).toBe(3);
});

it('a change of account leaves nothing of the last conversation behind, not even until the next one is read', async () => {
  await converse();
  const { refresh, store: app } = await openStore();
  expect(await refresh()).toBe(1);
  app.dispatch(resetAccount());
  app.dispatch(clearGlobalFetchStates());
  expect(getUnreadCount(app.getState())).toBe(0);
  expect(getJivoState(jivoStateHandler.showLast(app.getState()))).toBeNull();
});

it('a stored entry that is missing or broken does not take the others with it', async () => {
  await store({ [CLIENT]: { client_id: 'a' }, [APP]: { lastMsgId: 5 }, jv_store_more: 'x' });
  await keychain.deleteItemAsync(keyOf('__jv_store_more'));
  await writeEntry(keyOf(`__${APP}`), '{"lastMsgId":');
  const { store: app, until } = await openStore();
  app.dispatch(jivoStateHandler.fetch());
  await until(jivoStateHandler.ready);
  expect(getJivoState(app.getState())).toEqual({ [CLIENT]: { client_id: 'a' } });
});

describe('what the chat page reports', () => {
  const state = { [CLIENT]: { client_id: 'a' }, [APP]: { lastMsgId: 5 } };

  async function openChat() {
    const app = await openStore();
    app.store.dispatch(infoHandler.fetch());
    app.store.dispatch(jivoStateHandler.fetch());
    await app.until((all) => infoHandler.ready(all) && jivoStateHandler.ready(all));
    const report = async (reported: JivoWidgetState, accountId = ACCOUNT, opening = '1') => {
      const before = app.countOf(jivoStateFormHandler.SUCCESS);
      app.store.dispatch(updateJivoState({ state: reported, accountId, opening }));
      await eventually(() => app.countOf(jivoStateFormHandler.SUCCESS) > before);
      await app.until((all) => !jivoStateHandler.isFetching(all));
    };
    return { ...app, report };
  }

  it('is stored as far as it is new, and read back only then', async () => {
    const { report, store: app, countOf } = await openChat();
    await report(state);
    expect(getJivoState(app.getState())).toEqual(state);
    const writes = jest.spyOn(keychain, 'setItemAsync');
    const reads = countOf(jivoStateHandler.FETCH_DONE);
    await report(structuredClone(state));
    expect([writes.mock.calls.length, countOf(jivoStateHandler.FETCH_DONE) - reads]).toEqual([
      0, 0,
    ]);
    await report({ ...state, [APP]: { lastMsgId: 6 } });
    expect(writes.mock.calls.map(([name]) => name)).toEqual([keyOf(`__${APP}`)]);
  });

  it('stays small on the phone, whatever the page stores, and goes from there once the page deletes it', async () => {
    const { report, store: app } = await openChat();
    const writes = jest.spyOn(keychain, 'setItemAsync');
    const many = Array.from({ length: 3000 }, (_, index) => [`jv_store_${index}`, index] as const);
    const hostile = { jv_store_all: 'x'.repeat(5e6), ...state, ...Object.fromEntries(many) };
    await report(pickWidgetEntries(hostile));
    expect(getJivoState(app.getState())).toMatchObject(state);
    expect(writes.mock.calls.length).toBeLessThan(100);

    await report(pickWidgetEntries(state));
    const written = new Set(writes.mock.calls.map(([name]) => name));
    const kept = await Promise.all([...written].map((name) => keychain.getItemAsync(name)));
    expect(kept.filter((text) => text !== null)).toHaveLength(3);
  });

  it('does not count once the account has changed', async () => {
    const { report, store: app, until } = await openChat();
    const { access } = platform.current.world.signIn(2042);
    registerTokenProvider(async () => access);
    app.dispatch(resetAccount());
    await report(state);
    app.dispatch(infoHandler.fetch());
    app.dispatch(jivoStateHandler.fetch());
    await until((all) => infoHandler.ready(all) && jivoStateHandler.ready(all));
    await report(state);
    expect(getJivoState(app.getState())).toEqual({});
    expect(await readEntry(keyOf('_keys', 2042))).toBeNull();
    expect(await readEntry(keyOf('_keys'))).toBe('[]');
  });

  it('is tried again after the phone has refused to store it, with one warning for each opening', async () => {
    const { report, store: app } = await openChat();
    const broken = jest.spyOn(keychain, 'setItemAsync').mockRejectedValue(new Error('locked'));
    await report(state);
    await report(state);
    await report(state, ACCOUNT, '2');
    expect(log.filter(({ level }) => level === 'warning')).toHaveLength(2);
    expect(getToasts(app.getState())).toEqual([]);
    broken.mockRestore();
    await report(state);
    expect(getJivoState(app.getState())).toEqual(state);
  });
});
