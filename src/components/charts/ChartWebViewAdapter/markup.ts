import {
  COLOR_GREY__DARK,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE__THEMED,
  FONT_SIZE_SMALL,
  type ThemeContextValue,
} from '#/theme';

/**
 * Keeps the page from loading anything. All scripts inside the page are allowed, because in browsers the web view puts
 * its own ones there, and formatters come as texts.
 */
const POLICY =
  "default-src 'none'; script-src 'unsafe-inline' 'unsafe-eval'; style-src 'unsafe-inline'; font-src data:";

/** Returns the HTML of the page that draws a chart. `parts` are its font and scripts, the same for every theme. */
export function buildChartPageMarkup({ choose }: ThemeContextValue, parts: string): string {
  return `<!doctype html>
<html lang="ru">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<meta name="viewport" content="width=device-width, height=device-height, initial-scale=1, minimum-scale=1, user-scalable=no">
<style>
* { box-sizing: border-box; margin: 0; }
html, body, #chart {
  min-width: 100vw;
  min-height: 100vh;
  overflow: hidden;
  background: ${choose(COLOR_OFF_WHITE__THEMED)};
}
.apexcharts-canvas * { font-family: inherit !important; }
.apexcharts-tooltip { max-width: 100vw; white-space: normal !important; overflow-wrap: anywhere; }
.apexcharts-tooltip.apexcharts-theme-dark { background: ${COLOR_GREY__DARK} !important; }
.apexcharts-tooltip-marker { flex-shrink: 0; }
.apexcharts-tooltip .apexcharts-tooltip-title, .apexcharts-tooltip .apexcharts-tooltip-text {
  font-size: ${FONT_SIZE_SMALL}px !important;
}
.loader {
  display: flex;
  align-items: center;
  justify-content: center;
  height: 100vh;
  color: ${choose(COLOR_TITLE_ACTIVE__THEMED)};
  font-size: 16px;
}
.loader::before {
  content: '';
  width: 20px;
  height: 20px;
  margin: 7px 19px 7px 7px;
  border: 3px solid transparent;
  border-top-color: ${COLOR_PRIMARY};
  border-bottom-color: ${COLOR_PRIMARY};
  border-radius: 50%;
  animation: turn 1.2s linear infinite;
}
@keyframes turn { to { transform: rotate(360deg); } }
</style>
</head>
<body>
<div id="chart"><div class="loader">Загрузка...</div></div>
${parts}
</body>
</html>`;
}
