import { settings } from '#/settings';
import { toAPIDate } from '#/utils/format/dates';
import { receivePageMessage, toPageJson } from '#/utils/webBridge';
import { WEBVIEW_JS_INLINE_HANDLER } from '#/utils/webBridgeScript';

/*
 * How the app talks with the page of a test. Both sides send messages to the page's own window.
 */

/** What the app decides about the look of the page. */
export type EmbedTestProps = {
  showQuestionsIndividually?: boolean;
  currentQuestionIndex?: number;
  shrinkContainer?: boolean;
  useMobileAppStyles: boolean;
  backgroundColor: string;
  theme: 'light' | 'dark';
};

type EmbedTestCommand = { eventName: 'setProps'; scope: 'tq/clients'; payload: EmbedTestProps };

/** The page's own scripts may send anything, so each part of an event has to be checked. */
type EmbedTestEvent = { scope?: unknown; id?: unknown; eventName?: unknown; payload?: unknown };

/** Passes the messages to the page's window on to the app, except those from frames of other sites. */
export const FIRST_SCRIPT = `${WEBVIEW_JS_INLINE_HANDLER}
addEventListener('message', ({ origin, data }) => {
  if (origin === location.origin) postToApp('windowMessage', data);
});`;

/** The date lets the phone keep the page for a day at most. */
export const addressOf = (testId: string, props: EmbedTestProps) =>
  `${settings.platformAddress}/tests/${testId}/embed?_c=${toAPIDate(Date.now())}&props=${encodeURIComponent(JSON.stringify(props))}`;

export function setPropsScript(payload: EmbedTestProps): string {
  const command: EmbedTestCommand = { eventName: 'setProps', scope: 'tq/clients', payload };
  return `window.postMessage(${toPageJson(command)}, '*');`;
}

type Receivers = {
  initialized: () => void;
  scrollHeightChanged: (height: number) => void;
  nextQuestionClicked?: (index: number) => void;
  responseSubmitted?: (config: unknown, values: Readonly<Record<string, unknown>>) => void;
};

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Passes a message of the page to its receiver, if it is an event of this test and complete. */
export function receiveTestEvent(text: string, testId: string, receivers: Receivers) {
  const receive = (message: unknown) => {
    const { scope, id, eventName, payload } = Object(message) as EmbedTestEvent;
    if (scope !== 'tq/tests' || id !== testId) {
      return;
    }
    const { scrollHeight, currentQuestionIndex, config, values } = Object(payload) as Record<
      string,
      unknown
    >;
    if (eventName === 'initialized') {
      receivers.initialized();
    } else if (eventName === 'scrollHeightChanged' && typeof scrollHeight === 'number') {
      receivers.scrollHeightChanged(scrollHeight);
    } else if (eventName === 'nextQuestionClicked' && typeof currentQuestionIndex === 'number') {
      receivers.nextQuestionClicked?.(currentQuestionIndex);
    } else if (eventName === 'responseSubmitted' && isRecord(values)) {
      receivers.responseSubmitted?.(config, values);
    }
  };
  receivePageMessage(text, 'EmbedTestManager', { windowMessage: receive });
}
