import { createSelector } from 'reselect';

import {
  apiAccountData,
  type AccountData,
  type AccountInfo,
  type AccountQualification,
} from '#/api/profileAccount';
import { parseDate } from '#/utils/format/parseDate';

import { simpleApiHandler, whenAsked, type Selector, type StoreState } from '../framework';

import { PREFIX } from './infoHandler';

/** The investor's balance, results and qualification. */
export const accountHandler = simpleApiHandler(PREFIX, 'account', apiAccountData);

export const getAccount = accountHandler.selector;

/** The investor's whole money, as the platform told it last. A global reset doesn't take it away. */
export const getLastTotal = (state: StoreState) =>
  getAccount(accountHandler.showLast(state))?.balance?.total;

const HOUR = 3_600_000;

/**
 * Whole months since the first investment. Screens ask at every change of the store, so they are counted once an hour. A day
 * would be too long: it ends at another time in the phone's time zone than by this clock.
 */
export const getAccountInvestingMonthCount: Selector<number> = whenAsked(() =>
  createSelector(
    [
      (state: StoreState) => getAccount(state)?.summary?.start_date,
      () => Math.floor(Date.now() / HOUR),
    ],
    (date) => {
      const start = parseDate(date, true);
      return start ? parseDate(Date.now()).diff(start, 'month') : 0;
    },
  ),
);

/** Whether the platform knows who the investor is. Before that, no money is credited or withdrawn. */
export const isIdentified = (info?: AccountInfo | null, account?: AccountData | null) =>
  Boolean(info?.name && account?.inn) && account?.status?.qualification?.wizard === true;

/** Whether an investor has reached the yearly limit that applies to those who aren't qualified. */
export const isQualificationLimitReached = (qualification?: AccountQualification) =>
  qualification &&
  qualification.wizard === true &&
  (qualification.limit ?? 0) > 0 &&
  (qualification.limit_left ?? 0) <= 0 &&
  qualification.passed !== true;
