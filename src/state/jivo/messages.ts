import {
  getJivoHostInfo,
  getJivoMessages,
  JivoUserType,
  type JivoHostInfo,
  type JivoMessages,
} from '#/api/supportChat';
import { settings } from '#/settings';

import {
  call,
  fetchAndSelectHandler,
  fetchUpdateAndSelectHandler,
  simpleApiHandler,
  type Step,
  type StoreState,
} from '../framework';

import { jivoStateHandler, PREFIX, WIDGET_ENTRY } from './chatState';

type Answer<Data> = { status: string; data?: Data; error?: string };

/**
 * Makes the request of a resource that depends on the outside chat service. The service may be down for hours, while
 * the app asks it every few seconds. So a failure only gives a warning in the log, and the next request tries again.
 */
const quietly = <Data>(load: () => Step<Data | undefined>) =>
  function* request(): Step<Answer<Data>> {
    try {
      return { status: 'OK', data: yield* load() };
    } catch (error) {
      return { status: 'error', error: error instanceof Error ? error.message : 'Unknown error' };
    }
  };

const QUIET = { errorHandler: { skipAccessDeniedHandling: true } };

/** Where the chat service keeps the conversations. */
export const jivoHostInfoHandler = simpleApiHandler(
  PREFIX,
  'HOST_INFO',
  quietly<JivoHostInfo>(() => call(getJivoHostInfo, settings.jivoWidgetId)),
  QUIET,
);

/** Returns one of the widget's own entries, such as "client". */
function* readWidgetEntry<Entry>(name: string): Step<Partial<Entry>> {
  const state = yield* fetchAndSelectHandler(jivoStateHandler);
  const entry = state?.[`${WIDGET_ENTRY}${settings.jivoWidgetId}_${name}`];
  return Object(entry) as Partial<Entry>;
}

function* loadMessages(): Step<JivoMessages | undefined> {
  const visitor = yield* readWidgetEntry<{ client_id: string; visitorId: string }>('client');
  if (!visitor.client_id) {
    // This investor has never written to the support.
    return { messages: [] };
  }
  const site = yield* fetchAndSelectHandler(jivoHostInfoHandler);
  const answer = yield* call(getJivoMessages, {
    widgetId: settings.jivoWidgetId,
    siteId: site?.site_id,
    endpointNode: site?.comet?.host,
    clientId: visitor.client_id,
    visitorId: visitor.visitorId,
  });
  if (answer.status === 'error') {
    throw new Error('The chat service refuses to give the messages');
  }
  return answer.result ?? answer.data;
}

/** All messages of the investor's conversation with the support. */
export const jivoMessagesHandler = simpleApiHandler(
  PREFIX,
  'MESSAGES',
  quietly(loadMessages),
  QUIET,
);

function* loadUnread(): Step<JivoMessages> {
  const all = yield* fetchUpdateAndSelectHandler(jivoMessagesHandler);
  const { lastMsgId } = yield* readWidgetEntry<{ lastMsgId: number }>('app');
  return { messages: all?.messages?.filter(({ msg_id }) => msg_id > (lastMsgId || 0)) };
}

/** The messages that the investor hasn't seen yet. */
export const jivoUnreadMessagesHandler = simpleApiHandler(
  PREFIX,
  'MESSAGES_UNREAD',
  quietly(loadUnread),
  QUIET,
);

/** The number of answers that the investor hasn't read yet; the last known one while the service can't be reached. */
export function getUnreadCount(state: StoreState): number {
  const unread = jivoUnreadMessagesHandler.selector(jivoUnreadMessagesHandler.showLast(state));
  return unread?.messages?.filter(({ from }) => from === JivoUserType.Agent).length ?? 0;
}
