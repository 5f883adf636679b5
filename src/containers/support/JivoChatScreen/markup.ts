import { Dimensions } from 'react-native';

import type { AccountInfo } from '#/api/profileAccount';
import { appVersion, gitHash } from '#/platform/appBuild';
import { os } from '#/platform/os';
import { settings } from '#/settings';
import type { ThemeContextValue } from '#/theme';
import { toPageJson } from '#/utils/webBridge';
import { WEBVIEW_JS_INLINE_HANDLER } from '#/utils/webBridgeScript';

import { chatPageScript } from './chatPageScript';
import { chatPageStyles } from './chatPageStyles';

/** Describes the app and the phone for those who answer in the chat. */
export function describeClient(): string {
  const { width, height, scale, fontScale } = Dimensions.get('window');
  return `APP (OS=${os()}; v=${appVersion()}; h=${gitHash()}; screen=${width}x${height}; scale=${scale}; font=${fontScale})`;
}

/** Returns the HTML of the chat page, with `{{$jivo_id}}` and `{{$account}}` in the places of the widget and the investor. */
export const getJivoChatHtmlMarkup = (themeContext: ThemeContextValue) => `<!doctype html>
<html lang="ru">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=0">
<title>Поддержка</title>
<style>${chatPageStyles(themeContext)}</style>
</head>
<body>
<div id="loading" class="notice" role="status"><div class="ring"></div>Загрузка...</div>
<div id="failure" class="notice" role="alert" hidden>Не удалось загрузить данные<button class="retry">Повторить</button></div>
<script>${WEBVIEW_JS_INLINE_HANDLER}</script>
<script>${chatPageScript(settings.jivoAddress)}</script>
</body>
</html>`;

/** Who the support talks to. */
type JivoContactInfo = Pick<AccountInfo, 'name' | 'email' | 'phone'> & {
  id: string;
  type: 'investor';
  account_type: string;
  description: string;
};

/** Returns the chat page of an investor. `description` tells the support about the app. */
export function buildMarkupWithPersonData(
  account: AccountInfo,
  themeContext: ThemeContextValue,
  description: string,
): string {
  const { id, name, email, phone, account_type } = account;
  const contact: JivoContactInfo = {
    id: String(id),
    type: 'investor',
    name,
    email,
    phone,
    account_type: String(account_type),
    description,
  };
  const values = { jivo_id: settings.jivoWidgetId, account: toPageJson(contact) };
  // Both are replaced in one go and by a function. A name may hold anything, even a placeholder or "$&".
  return getJivoChatHtmlMarkup(themeContext).replace(
    /\{\{\$(jivo_id|account)\}\}/g,
    (_, key: keyof typeof values) => values[key],
  );
}
