/*
 * Makes up what is known of a borrower, such as owners, finances, court cases and credit limit,
 * from the loan alone. Nothing is stored: every function starts from companyNumber, and remainders
 * of that number choose list items, gaps and special cases. figuresOf also seeds a random
 * generator with it and draws the yearly revenue first, so describeCompany and analyseCompany
 * report sums on the same scale. Monthly revenue goes on drawing from that generator, which makes
 * the order of draws part of the result.
 */
import type { Loan } from './loans';
import { addDays, companyNumber, round, seededRandom, today } from './loans';

const THOUSAND = 1000;
const MILLION = 1_000_000;

/** How companies write the address of their site. Some have none. */
const SITES = ['example.org', '', 'https://www.example.com/about'];

/**
 * An item is taken by the company's number modulo the list's length, so adding or removing an
 * entry here gives many companies another trade. The same holds for the other lists.
 */
const TRADES_OF = [
  'Строительство жилых и нежилых зданий',
  'Торговля оптовая неспециализированная',
  'Деятельность автомобильного грузового транспорта',
];

const PEOPLE = [
  'Воронова Елена Игоревна',
  'Гусев Михаил Андреевич',
  'Тарасов Денис Олегович',
  'Ильина Софья Павловна',
];

/**
 * Decided by the prefix of the name alone. Sole traders get no founders, yearly reports, register
 * changes, arbitration cases or state contracts.
 */
const isSoleTrader = ({ company }: Loan) => company.startsWith('ИП');

/** The same company always has the same figures. */
const figuresOf = (loan: Loan) => {
  const number = companyNumber(loan);
  // The first draw sets the revenue, so another draw before it would change every sum. A draw of
  // 0.5 gives 8 + 60 = 68, then 680 steps of 100,000, which is 68,000,000 roubles.
  const random = seededRandom(number);
  // Depends on the number and not on chance, so asking twice with one list returns the same item.
  // The list must not be empty, because a remainder by zero finds nothing and the cast would hide
  // that.
  const pick = <Item>(list: readonly Item[]) => list[number % list.length] as Item;
  /** The company's revenue in a year. */
  const revenue = Math.round((8 + random() * 120) * 10) * 100 * THOUSAND;
  // For numbers such as 5 and 13 the flag is false although revenue stays positive.
  // describeCompany then reports 0, and makeRevenue returns no months.
  return { number, random, pick, revenue, hasRevenue: number % 8 !== 5 };
};

/** The address of the company's picture; every fourth one has none. */
export function pictureOf(loan: Loan): string | undefined {
  // Number 5 leaves 1 when divided by 4 and has no picture. Number 6 leaves 2, and 6 % 3 = 0 leads
  // to 1.png.
  const number = companyNumber(loan);
  return number % 4 === 1 ? undefined : `/invest/media/companies/${1 + (number % 3)}.png`;
}

/** How reliably the company has paid so far. */
export const disciplineOf = (loan: Loan) => round(0.55 + (companyNumber(loan) % 10) / 22);

/** Who owns the company, what it does, and what the loan is for. */
export function describeCompany(loan: Loan, collected: number) {
  // The manager and the first founder are the same person, since both come from pick(PEOPLE). The
  // second founder is the next in the list, wrapping round at its end: number 3 takes entries 3
  // and 0. The count of investors assumes 14,000 roubles each, rounded up, so 100,000 collected
  // gives 8 and nothing collected gives 0.
  const { number, pick, revenue, hasRevenue } = figuresOf(loan);
  // Also sets the length of the registration numbers: 12 and 15 digits for a sole trader, 10 and
  // 13 for a company, as long as the company's number stays below 9000.
  const isAlone = isSoleTrader(loan);
  const profitability = pick(['empty', 'low', 'medium', 'high']);
  return {
    management: {
      name: isAlone ? loan.company.replace('ИП ', '') : pick(PEOPLE),
      guarantee: number % 3 !== 0,
    },
    founders: isAlone
      ? []
      : [
          { name: pick(PEOPLE), share: 0.6, guarantee: true },
          { name: PEOPLE[(number + 1) % PEOPLE.length], share: 0.4, guarantee: false },
        ],
    details: {
      inn: isAlone ? `99010000${1000 + number}` : `990200${1000 + number}`,
      ogrn: isAlone ? `32099010000${1000 + number}` : `102990100${1000 + number}`,
      primaryCatergory: pick(TRADES_OF),
      address: `${101_000 + number}, г. Москва, ул. Примерная, д. ${1 + number}`,
      registrationDate: `${2008 + (number % 12)}-04-17`,
      revenueForPastYear: hasRevenue ? revenue : 0,
      profitForPastYear: hasRevenue ? round(revenue * 0.07) : 0,
      profitability,
      financial_discipline: disciplineOf(loan),
      site: pick(SITES),
      profile: number % 2 === 0 ? `/companies/${1000 + number}/` : '',
      purpose: pick(['Пополнение оборотных средств', 'Исполнение госконтракта', 'Закупка сырья']),
      employersCount: 4 + number,
      description: '',
    },
    investing: {
      investorsCount: Math.ceil(collected / (14 * THOUSAND)),
      paymentType: 'Ежемесячно, равными долями',
    },
  };
}

/**
 * Takes its draws from the generator that figuresOf has already used once, so it needs fresh
 * figures: a second call with the same object would return other amounts. Each month gets 60 to
 * 140 percent of a twelfth of the year's revenue.
 */
function makeRevenue({ random, revenue, hasRevenue, number }: ReturnType<typeof figuresOf>) {
  // Gives 18, 30 or 42 months. Number 4 leaves 1 when divided by 3, hence 30.
  const months = hasRevenue ? 18 + (number % 3) * 12 : 0;
  const [year = 0, month = 0] = today().split('-').map(Number);
  // Date.UTC counts months from 0 and carries negative ones into earlier years. In May 2026 with
  // 18 months, the first is 5 - 1 - 18 = -14, November 2024, and the last is April 2026, so the
  // current month is left out. UTC keeps toISOString from slipping to the day before.
  return Array.from({ length: months }, (_, index) => ({
    date: new Date(Date.UTC(year, month - 1 - months + index, 1)).toISOString().slice(0, 10),
    amount: Math.round((revenue / 12) * (0.6 + random() * 0.8)),
  }));
}

/**
 * Finances and taxes of a year are built together because both are shares of the same earnings.
 * analyseCompany then splits them into two lists.
 */
function makeYears({ revenue, number, pick }: ReturnType<typeof figuresOf>) {
  const last = Number(today().slice(0, 4)) - 1;
  // The newest year comes first. The oldest has neither report quality nor rating, so readers must
  // expect undefined there.
  return [0, 1, 2].map((ago) => {
    // Each step back takes off a fifth of the latest revenue: 50 million becomes 40 and then 30
    // million. With an odd number the oldest year then loses 0.6 percent, or 180,000.
    const earnings = Math.round(revenue * (1 - ago * 0.2));
    return {
      finances: {
        year: last - ago,
        balance: Math.round(earnings * 0.45),
        earnings,
        // Some companies have lost money in their earliest year.
        profit: Math.round(earnings * (ago === 2 && number % 2 ? -0.006 : 0.07)),
        report_quality: ago === 2 ? undefined : 85 - ago * 30,
        rating: ago === 2 ? undefined : pick(['BBB', 'BB+', 'CCC']),
      },
      taxes: {
        year: last - ago,
        vat: Math.round(earnings * 0.06),
        fees_pfr: Math.round(earnings * 0.02),
        transport_tax: 20_114,
        total_payed: Math.round(earnings * 0.08) + 20_114,
        indebtedness: number % 5 === 3 ? 1100 : 0,
      },
    };
  });
}

/** What registers and courts know of the company. */
export function analyseCompany(loan: Loan) {
  const figures = figuresOf(loan);
  const { number, revenue } = figures;
  // For a sole trader, the slice of the register changes below runs from 1 to 1 and is therefore
  // empty.
  const isAlone = isSoleTrader(loan);
  const years = isAlone ? [] : makeYears(figures);
  const cases = (amount: number, count: number) => ({ amount, count });
  const hasDebts = number % 8 !== 2;
  return {
    type: isAlone ? 'individual' : 'company',
    revenue: makeRevenue(figures),
    loans: hasDebts
      ? [
          { title: 'Займы на платформе', amount: Math.round(revenue * 0.08) },
          { title: 'Банковские кредиты', amount: Math.round(revenue * 0.13) },
          { title: 'Лизинг', amount: Math.round(revenue * 0.03) },
        ]
      : [],
    year_finances_history: years.map(({ finances }) => finances),
    taxes_fees_history: years.map(({ taxes }) => taxes),
    leasing: number % 2 === 0 ? { title: '', active_count: 1 + (number % 4) } : undefined,
    egrul: [
      {
        date: addDays(today(), -40 - number),
        title: 'Изменение сведений о видах экономической деятельности',
      },
      { date: addDays(today(), -400 - number), title: 'Смена адреса юридического лица' },
    ].slice(isAlone ? 1 : 0, isAlone ? 1 : 2),
    arbitration_cases: isAlone
      ? []
      : [
          {
            role: 'plaintiff',
            stats: { one_year: cases(1_250_000, 2), all: cases(14_812_430.55, 11) },
          },
          { role: 'defendant', stats: { one_year: cases(0, 0), all: cases(2_304_118.2, 3) } },
        ],
    public_links: [
      { title: 'Реестр субъектов малого и среднего предпринимательства', href: '' },
      { title: 'Реестр поставщиков', href: '' },
    ],
    gov_contracts: isAlone
      ? {}
      : {
          member_amount: Math.round(revenue * 0.8),
          member_count: 24,
          contract_amount: Math.round(revenue * 0.3),
          contract_count: 9,
        },
    enforcement:
      number % 3 === 0
        ? [{ title: 'Задолженность по налогам и сборам', total_amount: 48_200, count: 2 }]
        : [],
  };
}

/** How much the company may borrow here, and how much of that it has borrowed. Every seventh has used all of it. */
export function limitOf(loan: Loan) {
  const number = companyNumber(loan);
  const limit_amount = (7 + (number % 9)) * MILLION;
  // Otherwise at most 5 million is used, which stays below the smallest limit of 7 million. Number
  // 8 has a limit of 7 + 8 = 15 million, all used, while number 10 has used 1 of 8 million.
  const used_amount = number % 7 === 1 ? limit_amount : (1 + (number % 5)) * MILLION;
  return { limit_amount, used_amount };
}
