import { STATUS_WAITING } from '#/api/market';
import { readInstant } from '#/utils/format/parseDate';

type Dated = { status?: string; collect_time?: string; start_date?: string };

/** The dates of records in seconds. Reading one takes far longer than comparing two. */
const known = new WeakMap<Dated, number>();

function secondsOf(record: Dated): number {
  const stored = known.get(record);
  if (stored !== undefined) {
    return stored;
  }
  const { status, collect_time, start_date } = record;
  const date = (status === STATUS_WAITING ? collect_time : start_date) || 0;
  const seconds = Math.floor((readInstant(date) || 0) / 1000);
  known.set(record, seconds);
  return seconds;
}

/**
 * Compares loan requests by the end of their collection or, once the loan is issued, by its date. The later one comes
 * first, so that the sort direction "desc", which lists begin with, puts the most urgent request at the top.
 */
export const compareContractsByDate = (a: Dated, b: Dated) => secondsOf(b) - secondsOf(a);
