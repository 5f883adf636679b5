import { Linking } from 'react-native';

import { hurry } from '#test/clock';
import { startStore, useLog } from '#test/testStore';

import { notificationDetailsModalHandler, notificationDetailsModalStateHandler } from '../account';
import { accountCashbackModalHandler } from '../account_cashback';

import { navigateByAppRoute } from './';
import { readAppRoute } from './appRoute';

useLog();

it.each([
  ['market?tab_id=my-requests', 'market', { tab_id: 'my-requests' }],
  ['news?newsId=0042&all=TRUE&blank=%20&none=&bare', 'news', { newsId: 42, all: true, none: '' }],
  ['faq?q=%D1%81%D1%83%D0%B4+%2B1&q=7&&a=b=c', 'faq', { q: ['суд +1', 7], a: 'b=c' }],
  ['faq?share=100%', 'faq', { share: '100%' }],
  ['home', 'home', {}],
])('reads the screen of %s', (routePath, name, query) => {
  const route = readAppRoute({ routeType: 'screen', routePath });
  expect(route).toMatchObject({ name, query });
});

it('reads the window over a screen, with what it is to show', () => {
  const routePath = 'home?a=1#notification-details%3Fnotification_id=7';
  expect(readAppRoute({ routeType: 'screen', routePath })).toMatchObject({
    query: { a: 1 },
    window: { name: 'notification-details', query: { notification_id: 7 } },
  });
});

it.each([
  { routeType: 'modal', routePath: 'home' },
  { routeType: 'screen', routePath: undefined },
  { routeType: 'external', routePath: { toString: 1 } },
])('makes nothing of %j', (given) => {
  expect(readAppRoute(given)).toBeUndefined();
});

it('opens the windows of the app, also where the screen is unknown', async () => {
  hurry();
  const { store, until } = await startStore({});
  const follow = (routePath: string) =>
    store.dispatch(navigateByAppRoute({ routeType: 'screen', routePath }));

  follow('home#notification-details?notification_id=7');
  await until(notificationDetailsModalHandler.isOpen);
  const details = () => notificationDetailsModalStateHandler.selector(store.getState());
  expect(details().notification_id).toBe(7);
  follow('home#notification-details');
  await until(() => details().notification_id === undefined);
  follow('nowhere#cashback');
  await until(accountCashbackModalHandler.isOpen);
});

it('leads out of the app to pages, mail and phones, and to nothing that makes another app act', async () => {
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
  expect(opened.mock.calls.flat()).toEqual(harmless);
});
