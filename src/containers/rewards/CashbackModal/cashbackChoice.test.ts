import type { AccountCashback, CashbackSelection } from '#/api/rewards';
import { AccountFeaturesType, CashbackSelectionType } from '#/state/account/enums';
import { getTotalCashbackInterestRate, getTotalCashbackTerm } from '#/state/account_cashback/rules';

import { continueDraft, readCashbackChoice, type CashbackDraft } from './cashbackChoice';

const condition = (condition_id: number, min_amount: number, term: number) => ({
  condition_id,
  min_amount,
  interest_rate: min_amount / 10_000_000,
  term,
  extra_interest_rate: 0.1,
  extra_term: 6,
});

const OFFER: AccountCashback = {
  start_date: '2027-01-01',
  base_interest_rate: 0.01,
  base_term: 2,
  conditions: [
    condition(1, 100_000, 0.5),
    condition(2, 200_000, 1),
    condition(3, 300_000, 1),
    condition(4, 400_000, 2),
  ],
  active_amount: 150_000,
  extra_condition_available: true,
};

const take = (condition_id: number, extra = false): CashbackSelection => ({
  condition_id,
  type: CashbackSelectionType.INTEREST_RATE,
  extra,
});

const TAKEN: Partial<AccountCashback> = { selection: take(3, true) };
const CAN_EDIT = [AccountFeaturesType.CASHBACK_EDIT];

const press = (condition_id: number) => ({
  cell: { condition_id, type: CashbackSelectionType.INTEREST_RATE },
});

type Case = {
  offer?: Partial<AccountCashback>;
  /** What the investor has pressed, in the offer itself or in an earlier one. */
  pressed?: Partial<CashbackDraft>;
  features?: string[];
};

const NOTHING = { stored: undefined, chosen: undefined, editable: [], canEdit: false };

it.each<[string, Case, expected: object]>([
  ['nothing is chosen at first', {}, { ...NOTHING, selection: undefined, progress: 0 }],
  [
    'a pressed cell is chosen, and "extra" is sent as false',
    { pressed: press(2) },
    { ...NOTHING, chosen: 2, selection: take(2), progress: 0.75, showsExtra: false },
  ],
  [
    'the switch counts for the pressed cell',
    { pressed: { ...press(2), isExtra: true } },
    { selection: take(2, true), showsExtra: true },
  ],
  [
    'the switch counts for nothing while no "extra" is offered',
    { offer: { extra_condition_available: false }, pressed: { ...press(2), isExtra: true } },
    { selection: take(2), showsExtra: false },
  ],
  [
    'a stored choice is shown with its "extra", and is final for most',
    { offer: TAKEN },
    { stored: 3, chosen: 3, selection: take(3, true), isFinal: true, showsExtra: true },
  ],
  [
    'whoever may edit it moves to categories with as high a sum or as long a term',
    { offer: TAKEN, pressed: press(4), features: CAN_EDIT },
    { stored: 3, chosen: 4, editable: [2, 3, 4], canEdit: true, isFinal: false, progress: 0.375 },
  ],
  [
    'the stored "extra" stays when it is no longer offered',
    { offer: { ...TAKEN, extra_condition_available: false }, features: CAN_EDIT },
    { selection: take(3, true), showsExtra: false },
  ],
  [
    'a press from last month counts for nothing',
    { pressed: { ...press(2), isExtra: true, start_date: '2026-12-01' } },
    { ...NOTHING, selection: undefined, showsExtra: false },
  ],
  [
    'a press counts for nothing once another choice is stored',
    { offer: TAKEN, pressed: { ...press(4), stored: undefined }, features: CAN_EDIT },
    { chosen: 3, selection: take(3, true) },
  ],
  [
    'a category that the offer no longer lists is not chosen',
    { pressed: press(9) },
    { ...NOTHING, selection: undefined },
  ],
  [
    'the stored choice takes the place of such a category',
    { offer: TAKEN, pressed: press(9), features: CAN_EDIT },
    { chosen: 3, selection: take(3, true) },
  ],
  [
    'a stored category that the offer no longer lists cannot be edited',
    { offer: { selection: take(9) }, features: CAN_EDIT },
    { ...NOTHING, selection: undefined, isFinal: true },
  ],
])('%s', (_, { offer: changes, pressed, features }, expected) => {
  const offer = { ...OFFER, ...changes };
  const draft = pressed && { ...continueDraft(offer), ...pressed };
  const { stored, chosen, editable, ...choice } = readCashbackChoice(offer, draft, features);
  expect({
    ...choice,
    stored: stored?.condition_id,
    chosen: chosen?.condition_id,
    editable: editable.map(({ condition_id }) => condition_id),
  }).toMatchObject(expected);
});

it.each([
  ['interest_rate', true, true, 0.11, 2],
  ['interest_rate', true, false, 0.04, 2],
  ['interest_rate', false, true, 0.04, 2],
  ['term', true, true, 0.01, 8],
  ['term', false, true, 0.01, 3],
])(
  'a category raises only the %s, with extra %s while that is offered: %s',
  (type, extra, extra_condition_available, rate, term) => {
    const offer = { ...OFFER, extra_condition_available };
    const [, , row] = OFFER.conditions!;
    expect(getTotalCashbackInterestRate(offer, row, { type, extra })).toBeCloseTo(rate);
    expect(getTotalCashbackTerm(offer, row, { type, extra })).toBeCloseTo(term);
  },
);
