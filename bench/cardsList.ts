import { arrangeRows, evaluateCardsList } from '../src/utils/cardsList/evaluateCardsList';
import { createFlagging } from '../src/utils/cardsList/flagging';
import { createItems } from '../src/utils/cardsList/items';
import type { CardsListFunctions, CardsListLogicOptions } from '../src/utils/cardsList/types';

import { middleRound, type Benchmark } from './tools/benchmark';
import { bestOf } from './tools/bestOf';

const ROUNDS = 25;

const CITIES = ['Москва', 'Казань', 'Самара', 'Пермь'];
const RATINGS = ['A', 'B', 'C', 'D', 'E'];
const CHOSEN = ['A', 'B', 'C', 'D'];
const SEARCH = 'ООО';

/** Loan parts as the platform lists them: three at a time are of one company and day. */
const buildLoans = (length: number) =>
  Array.from({ length }, (_, index) => {
    const purchase = Math.floor(index / 3);
    return {
      id: index,
      company: `${purchase % 4 === 0 ? 'ИП' : 'ООО'} Ромашка ${purchase % 977}`,
      city: CITIES[purchase % CITIES.length] as string,
      rating: RATINGS[index % RATINGS.length] as string,
      date: new Date(Date.UTC(2024, 0, 1 + ((purchase * 7919) % 700))).toISOString(),
      amount: (index * 31) % 5000,
    };
  });

type Loan = ReturnType<typeof buildLoans>[number];

const dayOf = ({ date }: Loan) => date.slice(0, 10);

/** The baseline: searches, filters, sorts and groups the loans in the plainest way. */
function passPlainly(loans: readonly Loan[]) {
  const search = SEARCH.toLowerCase();
  const ratings = new Set(CHOSEN);
  const rows = loans
    .filter(
      ({ company, city, rating }) =>
        `${company} ${city}`.toLowerCase().includes(search) && ratings.has(rating),
    )
    .map((loan) => ({ loan, time: Date.parse(loan.date) }))
    .sort((a, b) => b.time - a.time);
  let day = '';
  return rows.map(({ loan }) => {
    const startsGroup = dayOf(loan) !== day;
    day = dayOf(loan);
    return { loan, startsGroup };
  });
}

const list: CardsListFunctions<Loan> = {
  fields: [
    { name: 'company', searchable: true },
    { name: 'city', searchable: true },
    { name: 'rating', filterType: 'multi-check', filterValues: RATINGS },
    { name: 'date', sort: true, sortKey: (_, { date }) => Date.parse(date) },
  ],
  groupBy: (loan) => ({ key: dayOf(loan) }),
};

const merging = { ...list, mergeBy: ({ company }: Loan) => company };

const options: CardsListLogicOptions = {
  search: SEARCH,
  orderByField: 'date',
  orderDirection: 'desc',
  filters: [{ field: 'rating', values: CHOSEN }],
};

/** Takes the middle of three measurements, because garbage collection on a busy machine slows ours down more. */
const against = (loans: readonly Loan[], evaluate: () => unknown) =>
  middleRound(3, async () => bestOf(ROUNDS, evaluate, () => passPlainly(loans)));

export const benchmark: Benchmark[] = [
  {
    name: 'Search, filter, sort and groups of 10,000 cards, against one plain pass',
    limit: 2.5,
    async measure() {
      const loans = buildLoans(10_000);
      return against(loans, () => evaluateCardsList(loans, options, list));
    },
  },
  ...[
    { length: 10_000, limit: 3 },
    { length: 40_000, limit: 3.5 },
  ].map(({ length, limit }) => ({
    name: `The same of ${length.toLocaleString('en')} cards with merging and every row selected`,
    limit,
    async measure() {
      const loans = buildLoans(length);
      const all = { ...options, selectedRowDataIds: [...loans.keys()] };
      return against(loans, () => evaluateCardsList(loans, all, merging));
    },
  })),
  {
    name: 'One of 10,000 cards expanded or ticked, against one plain pass',
    limit: 0.1,
    async measure() {
      const loans = buildLoans(10_000);
      const items = createItems(merging);
      const flag = createFlagging(arrangeRows(loans, options, merging, items), items);
      let row = 0;
      return against(loans, () => {
        row += 1;
        const selectedRowDataIds = [1, 2, 3, row];
        return flag({ expandedRowDataId: row, selectedRowDataIds });
      });
    },
  },
];
