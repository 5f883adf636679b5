/** `metro.config.js` puts this in the place of the crash report SDK's feedback form, which the app never opens. */
export { Fragment as FeedbackWidgetProvider } from 'react';
