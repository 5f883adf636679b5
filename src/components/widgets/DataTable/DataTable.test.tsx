import { fireEvent, render, screen } from '@testing-library/react-native';
import { Alert, Linking } from 'react-native';

import { copyText } from '#/platform/clipboard';
import { useLog } from '#test/testStore';

import { DataTable } from './DataTable';

jest.mock('#/platform/clipboard', () => ({ copyText: jest.fn(async () => true) }));
useLog();

it.each([
  [0, '-'],
  ['', '-'],
  [null, '-'],
  ['0', '0'],
  [17, '17'],
])('shows the value %j as "%s"', (value, expected) => {
  render(<DataTable data={[{ title: 'Просрочка', value }]} />);
  expect(screen.getByText(expected)).toBeOnTheScreen();
});

it('shows a button that opens the address of a row instead of its value', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(<DataTable data={[{ title: 'Страница', value: 'Компания', href: 'tel:+7' }]} />);
  expect(screen.queryByText('Компания')).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Перейти'));
  expect(open.mock.calls).toEqual([['tel:+7']]);
});

it('opens no address that could make another app act, and says so', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const alert = jest.spyOn(Alert, 'alert');
  render(<DataTable data={[{ title: 'Страница', href: 'bank:transfer' }]} />);
  fireEvent.press(screen.getByText('Перейти'));
  expect(open).not.toHaveBeenCalled();
  expect(alert.mock.calls.map(([title]) => title)).toEqual(['Не удалось открыть ссылку']);
});

it('copies a tapped value exactly as given, and nothing for an empty one', () => {
  const data = [
    { title: 'Сумма', value: '1 250 000,00 ₽' },
    { title: 'Счёт', value: 4070281 },
    { title: 'БИК', value: '' },
  ];
  render(<DataTable data={data} allowCopyValues />);
  for (const text of ['1 250 000,00 ₽', '4070281', '-']) {
    fireEvent.press(screen.getByText(text));
  }
  expect(jest.mocked(copyText).mock.calls).toEqual([['1 250 000,00 ₽'], ['4070281']]);
});
