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

it('the date of a loan request is read once, however often the list is sorted', () => {
  let reads = 0;
  const data = Array.from({ length: 50 }, (_, index) => {
    const row = request('Ель', {});
    return Object.defineProperty(row, 'collect_time', {
      get() {
        reads += 1;
        return `2026-03-${10 + ((index * 7) % 20)}`;
      },
    });
  });
  for (const search of ['е', 'ел', 'ель']) {
    const options = { search, orderByField: 'collect_time' };
    evaluateCardsList(data, options, { fields: REQUEST_FIELDS });
  }
  expect(reads).toBe(data.length);
});
