const DAY = 86_400_000;

/** Days between two payments. */
export const MONTH = 30;

/** Borrowers' ratings, the most reliable first. */
export const RATINGS = 'AAA+ AAA AA+ AA A+ A BBB+ BBB BB+ BB B+ B CCC+ CCC CC+ CC C+ C'.split(' ');

const PLACES = 'Волга Урал Нева Ока Кама Алтай Байкал Север Балтика Сибирь Дон Карелия'.split(' ');
const TRADES = 'Строй Агро Транс Мебель Текстиль Свет Хлеб Металл Сервис Пак Лес Мед'.split(' ');

/** How many companies there are. Their loans have every 144th number. */
const COMPANIES = PLACES.length * TRADES.length;

/** The place among the companies of the one that is a sole trader. */
const SOLE_TRADER = 61;

/** The number of the first loan in which nobody has a part who can sign in here. Every company has one such loan. */
const OF_OTHERS = 139 * COMPANIES;

const FIRST_ID = 30_001;

/** The place of a loan's borrower among the companies. */
export const companyNumber = ({ loan_id }: { loan_id: number }) => (loan_id - FIRST_ID) % COMPANIES;

/** The loan of the same company in which only other investors have a part. */
export const loanOfOthers = (loan: { loan_id: number }) =>
  makeLoan(OF_OTHERS + companyNumber(loan));

/** The numbers of the loans of which other investors offer contracts for sale. */
const OFFERED = [...Array(60).keys(), ...Array.from({ length: 20 }, (_, index) => 400 + index)];

const ON_OFFER = new Set(OFFERED.map((number) => FIRST_ID + number));

export const isOnOffer = (loan_id: number) => ON_OFFER.has(loan_id);

/** Finds a loan that anybody can see on the secondary market. */
export const findOnOffer = (loan_id: number) =>
  isOnOffer(loan_id) ? makeLoan(loan_id - FIRST_ID) : undefined;

export const loansOnOffer = () => OFFERED.map((number) => makeLoan(number));

function nameCompany(number: number, name: string) {
  const place = number % COMPANIES;
  const form = place % 3 === 0 ? 'АО' : 'ООО';
  return place === SOLE_TRADER ? 'ИП Соколов Андрей Павлович' : `${form} «${name}»`;
}

/** The statuses of loans that aren't paid back as agreed. */
const TROUBLES = 'delayed overdue restructured default'.split(' ');

export type Loan = ReturnType<typeof makeLoan>;

/**
 * Makes up a loan that began within the last `days` and lasts `months` at most. The same number gives the same loan in
 * every run.
 */
export function makeLoan(number: number, days = 540, months = 24) {
  const random = seededRandom(number);
  const pick = (list: string[]) => list[Math.floor(random() * list.length)] ?? '';

  const name = `${PLACES[number % 12]}${TRADES[Math.floor(number / 12) % 12]}`;
  const rating = pick(RATINGS);
  const grade = RATINGS.indexOf(rating);
  const term = MONTH * (3 + Math.floor(random() * (months - 2)));
  const age = Math.floor(random() * days);
  const fate = random() < 0.6 ? 'active' : pick(TROUBLES);
  const paidBack = age >= term && fate !== 'default';
  return {
    loan_id: FIRST_ID + number,
    company: nameCompany(number, name),
    loan_name: `${name}-${1 + Math.floor(random() * 9)}`,
    loan_isin: `RU000A${100_000 + number * 37}`,
    loan_class: 1 + Math.floor(grade / 6),
    date: addDays(today(), -age),
    /** The loan's length in days. */
    term,
    interest_rate: round(0.13 + grade * 0.008 + random() * 0.02, 3),
    rating,
    // No payment can be late in the first month.
    status: age < MONTH ? 'active' : paidBack ? 'closed' : fate,
  };
}

/** Dates are texts such as "2025-03-09", which can be compared and sorted as they are. */
export function addDays(date: string, days: number): string {
  return new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);
}

export function daysSince(date: string): number {
  return Math.floor((Date.now() - Date.parse(date)) / DAY);
}

export function today(): string {
  return new Date().toISOString().slice(0, 10);
}

/** Rounds as one does by hand, although products of fractions aren't exact: 98.93499999999999 means 98.935. */
export function round(value: number, digits = 2): number {
  const unit = 10 ** digits;
  return Math.round(Number((value * unit).toFixed(6))) / unit;
}

/** Returns a source of random numbers from 0 to below 1. The same seed always gives the same series. */
export function seededRandom(seed: number): () => number {
  let state = (seed + 1) * 7_919;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}
