/*
 * Checks how the route of a tapped notification is read and followed. The first tests call
 * `readAppRoute` alone and compare its result. The later ones start a store, dispatch
 * `navigateByAppRoute` and then look at the windows' state or at the addresses handed to
 * `Linking`. Where the effect comes with a delay, a test waits with `until`.
 */
import { Linking } from 'react-native';

import { hurry } from '#test/clock';
import { startStore, useLog } from '#test/testStore';

import { notificationDetailsModalHandler, notificationDetailsModalStateHandler } from '../account';
import { accountCashbackModalHandler } from '../account_cashback';
import { autoInvestHandler, autoInvestStrategyResetModalHandler } from '../autoinvest';
import { notificationsModalHandler } from '../push_notifications';
import { searchModalHandler } from '../search';
import { wizardPassportNotUploadModalHandler } from '../wizard';

import { navigateByAppRoute } from './';
import { readAppRoute } from './appRoute';

useLog();

// In the fourth row a plus sign becomes a space and `%2B` a plus sign, so `q` starts with 'суд
// +1'. The second `q` turns the value into a list, in which 7 is already a number. The empty piece
// between two ampersands adds nothing, and `a=b=c` is split at its first equals sign.
it.each([
  { has: 'no parameters', routePath: 'home', name: 'home', query: {} },
  {
    has: 'a text',
    routePath: 'market?tab_id=my-requests',
    name: 'market',
    query: { tab_id: 'my-requests' },
  },
  {
    has: 'a number, a flag and empty texts',
    routePath: 'news?newsId=0042&all=TRUE&blank=%20&none=&bare',
    name: 'news',
    query: { newsId: 42, all: true, none: '' },
  },
  {
    has: 'encoded, repeated and odd texts',
    routePath: 'faq?q=%D1%81%D1%83%D0%B4+%2B1&q=7&&a=b=c',
    name: 'faq',
    query: { q: ['суд +1', 7], a: 'b=c' },
  },
  {
    has: 'a stray percent sign',
    routePath: 'faq?share=100%',
    name: 'faq',
    query: { share: '100%' },
  },
])('a route to a screen can have $has', ({ routePath, name, query }) => {
  expect(readAppRoute({ routeType: 'screen', routePath })).toMatchObject({ name, query });
});

// The part behind `#` is encoded as a whole. Once `%3F` is read as a question mark,
// `notification_id=7` belongs to the window, while `a=1` stays with the screen.
it('a route can name a window over the screen, with its own parameters', () => {
  const routePath = 'home?a=1#notification-details%3Fnotification_id=7';
  expect(readAppRoute({ routeType: 'screen', routePath })).toMatchObject({
    query: { a: 1 },
    window: { name: 'notification-details', query: { notification_id: 7 } },
  });
});

// Such a route gives undefined instead of an error, and `follow` then does nothing.
it.each([
  ['of an unknown type', { routeType: 'modal', routePath: 'home' }],
  ['without a path', { routeType: 'screen', routePath: undefined }],
  ['whose address is no text', { routeType: 'external', routePath: { toString: 1 } }],
])('a route %s is invalid', (_, route) => {
  expect(readAppRoute(route)).toBeUndefined();
});

it('a route opens its window even if its screen is unknown', async () => {
  hurry();
  const { store, until } = await startStore({});
  const follow = (routePath: string) =>
    store.dispatch(navigateByAppRoute({ routeType: 'screen', routePath }));

  follow('home#notification-details?notification_id=7');
  await until(notificationDetailsModalHandler.isOpen);
  const details = () => notificationDetailsModalStateHandler.selector(store.getState());
  expect(details().notification_id).toBe(7);
  // The same window is asked for without an event. `openWindow` must overwrite the 7 with
  // undefined, or the window would show the previous notification again.
  follow('home#notification-details');
  await until(() => details().notification_id === undefined);
  // The named window is enough for `follow` to close the others and go on to `openWindow`,
  // whatever `isKnownRoute` says about the screen.
  follow('nowhere#cashback');
  await until(accountCashbackModalHandler.isOpen);
});

// Each row has a window and the action that brings it up. The last one is opened by submitting a
// form, which goes on submitting until its question is answered. Closing that window therefore has
// to cancel the question, too.
it.each([
  ['of the cashback', accountCashbackModalHandler, accountCashbackModalHandler.open()],
  [
    'about the passport',
    wizardPassportNotUploadModalHandler,
    wizardPassportNotUploadModalHandler.open(),
  ],
  ['with the search', searchModalHandler, searchModalHandler.open()],
  ['with an offer', notificationsModalHandler, notificationsModalHandler.open()],
  [
    'with a question',
    autoInvestStrategyResetModalHandler,
    autoInvestHandler.submit({ action: 'reset_strategy' }),
  ],
])('a route closes a window %s, which would hide its screen', async (_, window, open) => {
  const { store, until } = await startStore({});
  store.dispatch(open);
  await until(window.isOpen);
  store.dispatch(navigateByAppRoute({ routeType: 'screen', routePath: 'home' }));
  // The question has been answered: nothing goes on waiting for the investor.
  await until((state) => !autoInvestHandler.formSubmitting(state));
  expect(window.isOpen(store.getState())).toBe(false);
});

// Without a window in the route, `follow` depends on `isKnownRoute`. If that turns the route down,
// `closeWindows` is skipped and the search stays open.
it('a route that leads nowhere closes nothing', async () => {
  const { store } = await startStore({});
  store.dispatch(searchModalHandler.open());
  store.dispatch(navigateByAppRoute({ routeType: 'screen', routePath: 'company?tab_id=dom' }));
  expect(searchModalHandler.isOpen(store.getState())).toBe(true);
});

it('a route leads out of the app only to web pages, e-mail addresses and phone numbers', async () => {
  // Every call is refused, so the test also covers a phone that has no app for an address.
  const opened = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app for it'));
  const { store } = await startStore({});
  const harmless = ['https://platform.example/a?b=1#c', 'mailto:a@b.example', 'tel:+78000000000'];
  for (const routePath of [
    ...harmless,
    'javascript:alert(1)',
    'file:///etc/hosts',
    'intent://pay#Intent;scheme=bank;end',
    'bank://pay?to=1',
    '/docs',
  ]) {
    store.dispatch(navigateByAppRoute({ routeType: 'external', routePath }));
  }
  // Each call is a list of arguments, so flattening them gives the opened addresses in order.
  // Nothing is awaited before this, so `openURL` must be called while the dispatch is running.
  expect(opened.mock.calls.flat()).toEqual(harmless);
});
