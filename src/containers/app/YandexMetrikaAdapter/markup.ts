import { settings } from '#/settings';
import { toPageJson } from '#/utils/webBridge';
import { WEBVIEW_JS_INLINE_HANDLER } from '#/utils/webBridgeScript';

// Both scripts below declare `settings` inside a block `{ … }`, so that it can't clash with names of outside scripts.
const READ_SETTINGS = `
const settings = JSON.parse(document.getElementById('settings').textContent);`;

/**
 * Milliseconds until the service's script is requested again. Without a retry, an app started offline would never
 * report.
 */
const RETRY_TIME = 60_000;

/** The service's usual tag: `ym` collects all calls until the service's own script has loaded. */
const COUNTER_SCRIPT = `{${READ_SETTINGS}
window.ym = window.ym || function () {
  (ym.a = ym.a || []).push(arguments);
};
ym.l = Date.now();
const load = () => {
  const script = document.createElement('script');
  script.async = true;
  script.src = settings.scriptAddress;
  script.onerror = () => setTimeout(load, ${RETRY_TIME});
  document.head.append(script);
};
if (![...document.scripts].some(({ src }) => src === settings.scriptAddress)) {
  load();
}
ym(settings.counterId, 'init', {
  clickmap: false,
  trackLinks: false,
  accurateTrackBounce: false,
  webvisor: false,
  trackHash: true,
});
}`;

const ADAPTER_SCRIPT = `{${READ_SETTINGS}
const tell = (...command) => ym(settings.counterId, ...command);
tell('init', { defer: true, clickmap: false, trackLinks: false, accurateTrackBounce: false });

const method = (run) => asSafe((value) => {
  run(value);
  return true;
});
window.Adapter = {
  hit: method((address) => {
    const params = { SourceType: 'application', AppVersion: settings.appVersion };
    tell('hit', address, { params });
    console.log('Hit registered', address);
  }),
  reachGoalList: method((names) => {
    names.forEach((name) => tell('reachGoal', name));
    console.log('Events sent (' + names.length + ')', names);
  }),
  setUserParams: method((params) => {
    tell('userParams', params);
    console.log('User params updated');
  }),
  setParams: method((params) => {
    tell('params', params);
    console.log('Visit params updated');
  }),
};
postToApp('ready');
}`;

/** Returns the HTML of the page that reports to the web analytics. */
export function buildMetrikaAdapterMarkup({ counterId }: { counterId: string }): string {
  const { appVersion, analyticsScriptAddress: scriptAddress, analyticsImageAddress } = settings;
  const data = toPageJson({ counterId: Number(counterId), appVersion, scriptAddress });
  return `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, height=device-height, initial-scale=1.0, minimum-scale=1.0, user-scalable=0">
<script type="application/json" id="settings">${data}</script>
<script>${COUNTER_SCRIPT}</script>
</head>
<body>
<noscript><img src="${analyticsImageAddress}" style="position: absolute; left: -9999px" alt=""></noscript>
<script>${WEBVIEW_JS_INLINE_HANDLER}</script>
<script>${ADAPTER_SCRIPT}</script>
</body>
</html>`;
}
