import { settings } from '#/settings';
import { addClosedAlert } from '#/state/account/personalSettings';
import { parseDate } from '#/utils/format/parseDate';

import { evaluateAlertItemShownState, selectShownAlerts } from './alertRules';

const TODAY = parseDate('2026-03-10');
const IMPORTANT = { closable: true, important: true };

it.each([
  ['an alert that was never closed', IMPORTANT, undefined, true],
  ['an important one on the day it was closed', IMPORTANT, '2026-03-10T23:30', false],
  ['an important one two days later', IMPORTANT, '2026-03-08T00:10', false],
  ['an important one on the third day', IMPORTANT, '2026-03-07T23:50', true],
  [
    'an important one on its last day',
    { ...IMPORTANT, end_date: '2026-03-10' },
    '2026-03-09',
    true,
  ],
  ['one closed on its last day', { ...IMPORTANT, end_date: '2026-03-10' }, '2026-03-10', false],
  ['one with an unreadable last day', { ...IMPORTANT, end_date: 'скоро' }, '2026-03-09', false],
  ['an unimportant one a year later', { closable: true }, '2025-03-10', false],
  ["one that can't be closed any more", { closable: false }, '2026-03-10', true],
])('whether the row shows %s', (_, alert, closed_date, isShown) => {
  const closed = closed_date ? { key: 'a', closed_date } : undefined;
  expect(evaluateAlertItemShownState(TODAY, alert, closed)).toBe(isShown);
});

it('shows only the alerts for this version of the app that the investor has not closed', () => {
  const { appVersion } = settings;
  settings.appVersion = '3.4.7';
  const alerts = [
    { title: 'всем' },
    { title: 'на сайте', hide_mobile: true },
    { title: 'старым версиям', max_app_version: '3.4' },
    { title: 'и этой', max_app_version: '3.5' },
    { key: 'closed', title: 'закрыто', closable: true },
    null,
  ];
  const closed = addClosedAlert(addClosedAlert([], 'closed'), 'closed');
  expect(closed).toHaveLength(1);
  expect(selectShownAlerts(alerts, closed).map(({ title }) => title)).toEqual(['всем', 'и этой']);
  settings.appVersion = appVersion;
});
