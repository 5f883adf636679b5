import { contractDetails, type Contract } from './contracts';
import { CURRENCY_RATES } from './currencies';
import { EVENT, eventsOf, type AccountEvent } from './events';
import { isCompany, taxRateOf } from './identification';
import { addDays, daysSince, round, today } from './loans';
import { isPaid, type Payment } from './schedule';
import { SBP_COMMISSION } from './topUps';
import type { Account } from './world';

const YEAR = 365;
const YEARLY_LIMIT = 600_000;

const total = <Item>(items: readonly Item[], read: (item: Item) => number) =>
  round(items.reduce((sum, item) => sum + read(item), 0));

/** The investor's balance, results and standing, all worked out of the account's money and contracts. */
export function accountDetails(account: Account) {
  const { info, money, contracts } = account;
  const waiting = contracts.filter(({ status }) => status === 'waiting');
  const lent = contracts.filter(({ status }) => status !== 'waiting' && status !== 'default');
  const reserved = round(total(waiting, ({ amount }) => amount) + (money.held ?? 0));
  const invested = total(contracts, stillOwned);
  const grownInterest = total(lent, (contract) => contract.nkd);
  const nkd = round(grownInterest * (1 - taxRateOf(account)));
  const start = contracts.map(({ date }) => date).sort()[0];

  const capital = money.free + reserved + invested + nkd;
  const payments = contracts
    .flatMap((contract) => contractDetails(contract).schedule)
    .filter(isPaid);
  const summarize = (days: number) =>
    makeSummary(payments, eventsOf(account), { capital, nkd, days });
  const isQualified = account.passedType !== null;
  // The limit protects private persons. The app is told 0 where there is none.
  const isLimited = !isQualified && !isCompany(account);
  const ofThisYear = contracts.filter(({ date }) => daysSince(date) < YEAR);
  return {
    inn: account.inn,
    credentials: account.credentials,
    referral_links: {
      investor: `https://invest.example/registration?partner=${info.id}`,
      borrower: `https://borrow.example/request?partner=${info.id}`,
    },
    referral_code: `INV${info.id}`,
    summary: {
      ...summarize(start ? daysSince(start) : 0),
      start_date: start ? `${start}T10:00:00+03:00` : null,
    },
    summary_year: summarize(YEAR),
    balance: {
      total: round(capital),
      free: money.free,
      // Free money may have been withdrawn or lent since the investor chose how much of it to hold back.
      safe: Math.min(money.safe, money.free),
      invested,
      reserved,
      nkd,
      nkd_ndfl: round(grownInterest - nkd),
    },
    status: {
      // Left out before a passport is uploaded. The app then leads an investor who wants to invest to the identification.
      passport: account.identification.passport && true,
      autoinvest: account.autoinvest.enabled,
      qualification: {
        wizard: account.stage === 41,
        passed: isQualified,
        passed_type: account.passedType,
        limit: isLimited ? YEARLY_LIMIT : 0,
        limit_left: isLimited
          ? Math.max(0, YEARLY_LIMIT - total(ofThisYear, ({ amount }) => amount))
          : 0,
        market: 0,
      },
    },
    invest: {
      account: `40701810000000${String(info.id).padStart(6, '0')}`,
      public_id: String(info.id),
      qr_url: '/invest/api/account/qr',
      sbp_tax_rate: SBP_COMMISSION,
    },
  };
}

/** The money that a contract still stands for. Of a debt in default, only what a court may bring back counts. */
function stillOwned(contract: Contract): number {
  if (contract.status === 'waiting') {
    return 0;
  }
  const lostShare = contract.status === 'default' ? contractDetails(contract).rating.lgd : 0;
  return contract.principal_debt * (1 - lostShare);
}

/** Profit and loss of the last `days` days. The profit includes accrued interest (`nkd`), which isn't paid yet. */
function makeSummary(
  allPayments: readonly Payment[],
  events: readonly AccountEvent[],
  { capital, nkd, days }: { capital: number; nkd: number; days: number },
) {
  const since = addDays(today(), -days);
  const payments = allPayments.filter(({ date }) => date >= since);
  const happened = events.filter(({ date }) => date >= since);

  const bonuses = happened.filter(({ event_type }) => event_type === EVENT.bonus);
  const details = {
    interest: total(payments, ({ interest }) => interest),
    fine: total(payments, ({ fine }) => fine),
    bonus: total(bonuses, ({ income = 0 }) => income),
    sale: total(happened, ({ gain = 0 }) => gain),
    referral_bonus: 0,
  };
  const tax = total(payments, (payment) => payment.tax);
  const { interest, fine, bonus, sale } = details;
  const profit = round(interest + fine + bonus + sale + nkd - tax);
  const loss = total(happened, (event) => event.loss ?? 0);
  const yearly = (YEAR * (profit - loss)) / (Math.max(days, 1) * Math.max(capital, 1));

  /** The yield is two points lower in foreign currencies, as if the rouble had lost as much. */
  const inCurrency = (rate: number) => ({
    profit: round(profit / rate),
    loss: round(loss / rate),
    yield_rate: yearly && round(yearly - 0.02, 4),
  });
  return {
    profit,
    loss,
    yield_rate: round(yearly, 4),
    profit_ndfl: tax,
    details,
    eur: inCurrency(CURRENCY_RATES.eur),
    usd: inCurrency(CURRENCY_RATES.usd),
  };
}
