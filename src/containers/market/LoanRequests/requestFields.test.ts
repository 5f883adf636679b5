import type { LoanRequest } from '#/api/market';
import { evaluateCardsList } from '#/utils/cardsList/evaluateCardsList';

import { REQUEST_FIELDS } from './requestFields';

const request = (company: string, fields: Partial<LoanRequest>) =>
  ({ company, status: 'waiting', ...fields }) as LoanRequest;

const REQUESTS = [
  request('Ель', { collect_time: '2026-03-02T10:00:00+03:00', rating: 'C', interest_rate: 0.3 }),
  // The dates of issued loans stand in another field.
  request('Дуб', {
    status: 'active',
    collect_time: '2026-01-01T10:00:00+03:00',
    start_date: '2026-03-03T10:00:00+03:00',
    rating: 'AAA+',
    interest_rate: 0.2,
    loan_isin: 'RU000A1',
  }),
  request('Ива', {
    collect_time: '2026-03-01T10:00:00+03:00',
    rating: 'BBB',
    interest_rate: 0.25,
    loan_name: 'Ива-2',
  }),
];

const companiesIn = (options: Parameters<typeof evaluateCardsList>[1]) =>
  evaluateCardsList(REQUESTS, options, { fields: REQUEST_FIELDS }).map(({ data }) => data.company);

it.each([
  ['collect_time', 'desc', ['Ива', 'Ель', 'Дуб']],
  ['collect_time', 'asc', ['Дуб', 'Ель', 'Ива']],
  ['rating', 'desc', ['Дуб', 'Ива', 'Ель']],
  ['interest_rate', 'desc', ['Ель', 'Ива', 'Дуб']],
] as const)('loan requests by %s, %s', (orderByField, orderDirection, companies) => {
  expect(companiesIn({ orderByField, orderDirection })).toEqual(companies);
});

it.each([
  ['ель', ['Ель']],
  ['ива-2', ['Ива']],
  ['000a1', ['Дуб']],
  ['undefined', []],
])('a search for "%s" finds %j', (search, companies) => {
  expect(companiesIn({ search })).toEqual(companies);
});
