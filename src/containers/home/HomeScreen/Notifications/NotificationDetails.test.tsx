import { screen } from '@testing-library/react-native';

import type { AccountNotificationDetails } from '#/api/home';
import { NotificationEventType, NotificationKind } from '#/api/homeNotificationKinds';
import { settings } from '#/settings';
import { useClock } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import { buildTableRow } from './formatDataValue';
import { NotificationDetails } from './NotificationDetails';

useLog();
useClock();

const event: AccountNotificationDetails = {
  id: 7,
  kind: NotificationKind.NOTIFICATION,
  event_type: NotificationEventType.CLAIM_NOTIFICATION,
  date: '2026-05-20T10:00:00+03:00',
};

const draw = (details: Partial<AccountNotificationDetails>) =>
  renderScreen({}, <NotificationDetails details={{ ...event, ...details }} onClose={() => {}} />);

it.each([
  ['can be refused for four days', '2026-05-24T09:59:59+03:00', false],
  ["can't be refused after four days", '2026-05-24T10:00:00+03:00', true],
])('new terms %s', async (_, now, isLate) => {
  jest.setSystemTime(new Date(now));
  await draw({});
  const button = screen.getByRole('button', { name: 'Отказаться' });
  expect(button.props.accessibilityState.disabled).toBe(isLate);
});

it('leaves out empty parts, and gives expenses and losses one minus each', async () => {
  await draw({
    event_type: NotificationEventType.CONTRACT_PAYMENT,
    expense: -500,
    revenue: -5,
    loss: -20.15,
    items_title: 'Условия',
    items: [],
    data: [{ title: 'Пени', type: 'amount', value: 5, optional: true }],
  });
  const texts = screen.queryAllByText(/./).map(({ props }) => props.children as string);
  const plain = texts.map((text) => text.replaceAll('\u00A0', ' '));
  expect(plain).toEqual(['- 500,00 ₽', '- 20,15 ₽', 'Подробнее', 'Назад']);
  // Screen readers say which sum is which.
  expect(screen.getAllByLabelText(/^(Списано|Потери): -/)).toHaveLength(2);
});

it.each([
  ['a share as a percentage', 'percent', 0.125, { value: '12,5 %' }],
  ['a missing amount as a dash', 'amount', null, { value: '-' }],
  ['a date in the Russian way', 'date', '2020-12-08', { value: '08.12.2020' }],
  ['the number 0 as a dash', 'number', 0, { value: '-' }],
  ['any other number as it is', 'number', 17, { value: '17' }],
  [
    "a link with the platform's address before it",
    'url',
    '/doc-view/rules',
    { href: `${settings.platformAddress}/doc-view/rules` },
  ],
  ['a missing link without an address', 'url', null, { href: undefined }],
])('shows %s', (_, type, value, expected) => {
  expect(buildTableRow({ title: 'Доля', type, value }, 0)).toMatchObject(expected);
});
