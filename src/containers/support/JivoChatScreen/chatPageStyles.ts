import {
  COLOR_GREY,
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PAGE__DARK,
  COLOR_PRIMARY,
  COLOR_TITLE_ACTIVE__THEMED,
  type ThemeContextValue,
} from '#/theme';

/** An arrow upwards, in place of the widget's own picture. */
const SEND_PICTURE = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 43 43"><circle cx="21.5" cy="21.5" r="21.5" fill="${COLOR_PRIMARY}"/><path d="M21.5 31V13M14 20.5l7.5-7.5 7.5 7.5" fill="none" stroke="#FFF" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/></svg>`,
)}`;

// The widget's class names end in a part that changes with its versions, so only their beginnings are used.
const WINDOW = '[class^="mobileContainer_"]';

const DARK_WIDGET = `
${WINDOW}, ${WINDOW} :is(header, footer, form, section, ul), ${WINDOW} :is(
  [class^="header_"], [class^="messages_"], [class^="form_"], [class^="panel_"], [class^="popup_"],
  [class^="menu_"], input, textarea, button, [contenteditable]
) {
  background: ${COLOR_PAGE__DARK} !important;
  color: ${COLOR_OFF_WHITE} !important;
}
${WINDOW} :is(input, textarea, [contenteditable]), ${WINDOW} ::placeholder {
  color: ${COLOR_GREY} !important;
}
${WINDOW} [class^="message_"] {
  background: ${COLOR_PRIMARY} !important;
  color: ${COLOR_OFF_WHITE} !important;
}
${WINDOW} [class^="send_"] {
  width: 43px !important;
  height: 43px !important;
  background: url('${SEND_PICTURE}') center / contain no-repeat !important;
  color: transparent !important;
}`;

/** The styles of the chat page: its own, and those that fit the widget into the app. */
export const chatPageStyles = ({ theme, choose }: ThemeContextValue) => `
html, body { height: 100%; margin: 0; overflow: hidden; background: ${choose(COLOR_OFF_WHITE__THEMED)} }
body { font: 16px/1.4 Inter, -apple-system, Roboto, sans-serif; color: ${choose(COLOR_TITLE_ACTIVE__THEMED)} }
.notice { position: fixed; inset: 0; display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 16px; padding: 20px; text-align: center }
/* iPhones know this font, and give it the size that their owner has chosen. */
.notice { font: -apple-system-body }
.notice[hidden] { display: none }
.ring { width: 36px; height: 36px; border: 4px solid ${COLOR_PRIMARY}; border-top-color: transparent; border-radius: 50%; animation: turn 1s linear infinite }
@keyframes turn { to { transform: rotate(1turn) } }
.retry { padding: 10px 24px; border: 0; border-radius: 8px; background: ${COLOR_PRIMARY}; color: ${COLOR_OFF_WHITE}; font: inherit }

${WINDOW} { z-index: 1000 !important }
${WINDOW} [class^="header_"] { text-indent: 20px }
[class^="closeBox_"], .__jivoMobileButton { display: none !important }
${theme === 'dark' ? DARK_WIDGET : ''}`;
