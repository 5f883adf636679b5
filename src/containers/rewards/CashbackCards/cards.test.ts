import type { AccountCashback } from '#/api/rewards';
import { getCashbackAlert } from '#/state/account_cashback/rules';

import { cutComment, getFeedbackTitle } from '../CashbackSteps/feedbackTexts';

import { describeTimeLeft, getBestRate } from './cardRules';
import { formatTerm, monthWord } from './cashbackTexts';

const row = { condition_id: 1, min_amount: 100, interest_rate: 0.02, term: 1 };

const OFFER: AccountCashback = {
  start_date: '2027-01-01',
  end_date: '2027-01-31',
  base_interest_rate: 0.01,
  base_term: 2,
  conditions: [{ ...row, extra_interest_rate: 0.05, extra_term: 2 }],
  active_amount: 100,
};

const selection = { condition_id: 1, type: 'term', extra: false };
const withExtra = { selection: { ...selection, extra: true }, extra_condition_available: true };

it.each<[string, Partial<AccountCashback>, features: string[], isShown: boolean]>([
  ['before a choice', {}, [], true],
  ['once all is topped up', { selection }, [], false],
  ['to those who may still edit the choice', { selection }, ['cashback-edit'], true],
  ['while a rouble is missing', { selection, active_amount: 99 }, [], true],
  ['while the qualification is missing', withExtra, [], true],
  ['once that is there, too', { ...withExtra, extra_completed: true }, [], false],
  ['for a category that is gone', { selection: { ...selection, condition_id: 5 } }, [], true],
  ['in no month without an offer', { disabled: true }, ['cashback-edit'], false],
])('the home screen shows the cashback %s', (_, changes, features, isShown) => {
  const alert = getCashbackAlert({ ...OFFER, ...changes }, features);
  expect(alert?.key).toBe(isShown ? 'cashback_01.01.2027' : undefined);
});

it.each([
  ['2027-01-10T19:00:00Z', 'Действует 1 день'],
  ['2027-01-13T12:00:01Z', 'Действует 4 дня'],
  ['2027-01-10T11:59:00Z', 'Последний день'],
  ['soon', undefined],
])('a bonus until %s reads %s', (date, text) => {
  const offer = { ...OFFER, first_payment_boost_expiration_date: date };
  expect(describeTimeLeft(offer, Date.parse('2027-01-10T12:00:00Z'))).toBe(text);
});

it('the best rate counts "extra" only if that is offered, and is unknown without an offer', () => {
  expect(getBestRate(OFFER).total).toBeCloseTo(0.03);
  expect(getBestRate({ ...OFFER, extra_condition_available: true }).total).toBeCloseTo(0.06);
  expect(getBestRate(null).total).toBeUndefined();
});

it.each([
  [0, '0 месяцев'],
  [1, '1,0 месяц'],
  [1.5, '1,5 месяца'],
  [2, '2,0 месяца'],
  [5.5, '5,5 месяца'],
])('a term of %s reads %s', (months, text) => {
  expect(`${formatTerm(months)} ${monthWord(months)}`).toBe(text);
});

it('a comment that is too long ends with a whole character', () => {
  expect(cutComment(`${'а'.repeat(298)}🙂б`)).toBe(`${'а'.repeat(298)}🙂`);
  expect(cutComment(`${'а'.repeat(299)}🙂`)).toBe('а'.repeat(299));
});

it.each([
  [{ score: 5, comment: 'Спасибо' }, /^Спасибо за высокую оценку!$/],
  [{ score: 1 }, /^Спасибо за ответ/],
  [{ comment: 'Мало' }, /^Спасибо за ответ/],
  [{}, /^Активируйте/],
])('%j leads to the title %s', (values, title) => {
  expect(getFeedbackTitle(values)).toMatch(title);
});
