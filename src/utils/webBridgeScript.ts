/** The id of messages that repeat what a page writes to its console. */
export const WEBVIEW_JS_COMMAND_CONSOLE = 'bridge_console';

/** The id of messages that report an error in a page. */
export const WEBVIEW_JS_COMMAND_ERROR = 'bridge_error';

/**
 * The page's end of the bridge, which must run before the page's own scripts. It gives them `postToApp(id, data)`,
 * which sends a message to the app, and `asSafe(run, context)`, which wraps a function so that its errors are reported
 * to the app and not thrown.
 */
export const WEBVIEW_JS_INLINE_HANDLER = `(() => {
  window.postToApp = (id, data) => {
    window.ReactNativeWebView.postMessage(JSON.stringify({ id, data }));
  };

  const tellError = (error, context) => {
    const { stack } = Object(error);
    postToApp('${WEBVIEW_JS_COMMAND_ERROR}', { message: String(error), stack, context });
  };

  window.asSafe = (run, context) => function (...values) {
    try {
      return run.apply(this, values);
    } catch (error) {
      tellError(error, context);
    }
  };

  addEventListener('error', ({ error, message }) => tellError(error || message));
  addEventListener('unhandledrejection', ({ reason }) => tellError(reason));

  // Errors would arrive as empty records, and what refers to itself can't be sent at all.
  const sendable = (value) => {
    try {
      return value instanceof Error || JSON.stringify(value) === undefined ? String(value) : value;
    } catch (error) {
      return String(value);
    }
  };
  for (const level of ['debug', 'log', 'info', 'warn', 'error']) {
    console[level] = (...values) => {
      postToApp('${WEBVIEW_JS_COMMAND_CONSOLE}', { level, values: values.map(sendable) });
    };
  }
})();`;
