import { createContext, runInContext } from 'node:vm';

import { useLog } from '#test/testStore';

import { pageCall, receivePageMessage } from './webBridge';
import { WEBVIEW_JS_INLINE_HANDLER } from './webBridgeScript';

const lines = useLog();
const ready = jest.fn();

/** A page with nothing but the bridge, whose messages arrive in the app. */
function openPage() {
  const window: Record<string, unknown> = {
    ReactNativeWebView: {
      postMessage: (text: string) => receivePageMessage(text, 'Чат', { ready }),
    },
    addEventListener: () => {},
    console: {},
  };
  window.window = window;
  createContext(window);
  const run = (script: string): unknown => runInContext(script, window);
  run(WEBVIEW_JS_INLINE_HANDLER);
  return run;
}

it.each([
  ["console.warn('Ждём', { rows: 2 })", 'warning', '[Чат]', ['Ждём', { rows: 2 }]],
  ["console.error(new TypeError('нет'))", 'error', '[Чат]', ['TypeError: нет']],
  ['const own = {}; own.own = own; console.info(own)', 'info', '[Чат]', ['[object Object]']],
  ["postToApp('constructor', 1)", 'warning', '[Чат] Unknown message received: constructor\n1', []],
])('%s is logged as %s', (script, level, message, details) => {
  openPage()(script);
  expect(lines).toEqual([{ level, message, details }]);
});

it('reports what a guarded function raises, and lets the page go on', () => {
  const run = openPage();
  run("asSafe((x) => x.y.z, { formatter: 'x.y.z' })({}); postToApp('ready', 5)");
  const report = { message: expect.stringMatching(/^TypeError/), context: { formatter: 'x.y.z' } };
  expect(lines).toMatchObject([{ level: 'error', details: [report] }]);
  expect(ready).toHaveBeenCalledWith(5);
});

it.each(['', 'пусто', 'null', '[]', '{"id":7}'])('drops the unreadable message %j', (text) => {
  receivePageMessage(text, 'Чат', { ready });
  expect(lines).toEqual([]);
});

it('hands any text over as it is, also inside a script of a page', () => {
  const run = openPage();
  const text = '</script><!-- \u2028\u2029 "\\\' ${1}';
  const script = pageCall('Chart', 'show', text, undefined);
  expect(script).not.toMatch(/[<\u2028\u2029]/);
  expect(run(script)).toBeUndefined();
  run('window.Chart = { show: (...values) => values }');
  expect(run(script)).toEqual([text, null]);
});
