import { createContext, runInContext } from 'node:vm';

import type { LogLine } from '#/log';
import { useLog } from '#test/testStore';

import { pageCall, receivePageMessage, receivePrivatePageMessage } from './webBridge';
import { WEBVIEW_JS_INLINE_HANDLER } from './webBridgeScript';

const lines = useLog();
const ready = jest.fn();

/** Opens a page with nothing but the bridge. Returns a function that runs a script in it. */
function openPage(receive = receivePageMessage) {
  const window: Record<string, unknown> = {
    ReactNativeWebView: {
      postMessage: (text: string) => receive(text, 'Чат', { ready }),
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

it.each<{ name: string; script: string; line: LogLine }>([
  {
    name: 'a warning with a text and a record',
    script: "console.warn('Ждём', { rows: 2 })",
    line: { level: 'warning', message: '[Чат]', details: ['Ждём', { rows: 2 }] },
  },
  {
    name: 'an error object, by its text',
    script: "console.error(new TypeError('нет'))",
    line: { level: 'error', message: '[Чат]', details: ['TypeError: нет'] },
  },
  {
    name: 'a record that holds itself, by its text',
    script: 'const own = {}; own.own = own; console.info(own)',
    line: { level: 'info', message: '[Чат]', details: ['[object Object]'] },
  },
  {
    name: 'a message that nobody receives, as a warning',
    script: "postToApp('constructor', 1)",
    line: {
      level: 'warning',
      message: '[Чат] Unknown message received: constructor\n1',
      details: [],
    },
  },
])('logs what a page sends: $name', ({ script, line }) => {
  openPage()(script);
  expect(lines).toEqual([line]);
});

it('only developers see what a private page tells of the words in it', () => {
  openPage(receivePrivatePageMessage)(`
    console.error('Мой пароль');
    postToApp('typed', 'Мой пароль');
    asSafe(() => JSON.parse('Мой пароль'))();`);
  const shown = lines.filter(({ level }) => level !== 'debug');
  expect(shown).toEqual([
    { level: 'error', message: '[Чат] the page failed', details: ['SyntaxError'] },
  ]);
  expect(lines).toHaveLength(4);
});

it('reports the error of a function that `asSafe` guards, and lets the page go on', () => {
  const run = openPage();
  run("asSafe((x) => x.y.z, { formatter: 'x.y.z' })({}); postToApp('ready', 5)");
  const report = { message: expect.stringMatching(/^TypeError/), context: { formatter: 'x.y.z' } };
  expect(lines).toMatchObject([{ level: 'error', details: [report] }]);
  expect(ready).toHaveBeenCalledWith(5);
});

it.each([
  ['an empty text', ''],
  ['no JSON', 'пусто'],
  ['null', 'null'],
  ['a list', '[]'],
  ['a record without a text as its id', '{"id":7}'],
])('ignores a message that is %s', (_name, text) => {
  receivePageMessage(text, 'Чат', { ready });
  expect(lines).toEqual([]);
});

it.each([1, 1000])(
  'passes a text to a page unchanged, and never ends a script: %p times',
  (times) => {
    const run = openPage();
    const text = '</script><!-- \u2028\u2029 "\\\' ${1}'.repeat(times);
    const script = pageCall('Chart', 'show', text, undefined);
    expect(script).not.toMatch(/[<\u2028\u2029]/);
    expect(run(script)).toBeUndefined();
    run('window.Chart = { show: (...values) => values }');
    expect(run(script)).toEqual([text, null]);
  },
);
