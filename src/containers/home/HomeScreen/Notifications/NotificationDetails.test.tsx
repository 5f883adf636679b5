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
  ['2026-05-24T09:59:59+03:00', false],
  ['2026-05-24T10:00:00+03:00', true],
])('at %s it is too late to refuse new terms: %s', async (now, isLate) => {
  jest.setSystemTime(new Date(now));
  await draw({});
  const button = screen.getByRole('button', { name: 'Отказаться' });
  expect(button.props.accessibilityState.disabled).toBe(isLate);
});

it('shows what there is, and the size of what was spent or lost', async () => {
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
});

it.each([
  ['percent', 0.125, { value: '12,5 %' }],
  ['amount', null, { value: '-' }],
  ['date', '2020-12-08', { value: '08.12.2020' }],
  ['number', 0, { value: '-' }],
  ['number', 17, { value: '17' }],
  ['url', '/doc-view/rules', { href: `${settings.platformAddress}/doc-view/rules` }],
  ['url', null, { href: undefined }],
])('writes a value of type "%s", %j, as %j', (type, value, expected) => {
  expect(buildTableRow({ title: 'Доля', type, value }, 0)).toMatchObject(expected);
});
