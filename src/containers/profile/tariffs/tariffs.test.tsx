import { render, screen } from '@testing-library/react-native';

import { ProfileTariffFeatureType, type ProfileTariff } from '#/api/profile';
import type { AccountData } from '#/api/profileAccount';

import { getPremiumTopUp } from './connectTariff';
import { buildTariffsTableConfiguration, renderRowTariffCell } from './tableRows';

const account = (total?: number) => ({ balance: { total } }) as AccountData;

const tariff = (type: number, more: Partial<ProfileTariff> = {}): ProfileTariff => ({
  type,
  features: [],
  ...more,
});

const TARIFFS = [tariff(10), tariff(20, { activation_amount: 10_000_000 })];

it.each([
  ['the rest, to the kopeck', TARIFFS, account(967_201.78), 9_032_798.22],
  ['nothing with more money than Premium needs', TARIFFS, account(10_500_000), undefined],
  ['nothing with exactly enough money', TARIFFS, account(10_000_000), undefined],
  ['nothing while the balance is unknown', TARIFFS, account(), undefined],
  ['nothing without an account', TARIFFS, null, undefined],
  ['nothing if there is no Premium', [tariff(10)], account(5), undefined],
])('an investor is to add %s', (_, tariffs, owner, amount) => {
  expect(getPremiumTopUp(tariffs, owner)).toBe(amount);
});

const { CHECK, PERCENT, AMOUNT, TEXT } = ProfileTariffFeatureType;

it.each([
  [PERCENT, 0.09, '9 %'],
  [PERCENT, null, '-'],
  [PERCENT, undefined, '-'],
  [AMOUNT, 1500, '1 500,00 ₽'],
  [AMOUNT, undefined, '-'],
  [TEXT, 'в тот же день', 'в тот же день'],
  [TEXT, null, '-'],
])('a cell of the type "%s" with %p shows %p', (type, value, text) => {
  const features = [{ type, title: 'Условие', value }];
  const [row] = buildTariffsTableConfiguration([tariff(10, { features })])!;
  render(<>{renderRowTariffCell(row!, tariff(20, { features }))}</>);
  expect(screen.getByText(/./).props.children.replaceAll('\u00a0', ' ')).toBe(text);
});

it.each([
  ['True', 'Менеджер: есть'],
  ['true', 'Менеджер: нет'],
  ['False', 'Менеджер: нет'],
  ['', 'Менеджер: нет'],
  [undefined, 'Менеджер: нет'],
])('a feature with the value %p is read out as "%s"', (value, name) => {
  const features = [{ type: CHECK, title: 'Менеджер', value }];
  const [row] = buildTariffsTableConfiguration([tariff(10, { features })])!;
  render(<>{renderRowTariffCell(row!, tariff(20, { features }))}</>);
  expect(screen.getByRole('image', { name })).toBeOnTheScreen();
});
