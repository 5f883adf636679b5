import type { AccountAlert } from '#/api/home';
import type { ClosedAlertRecord } from '#/state/account';
import { compareVersion, getCurrentAppVersion, parseVersion } from '#/state/app_version';
import { dayNumber } from '#/utils/dateSeries';
import { parseDate } from '#/utils/format/parseDate';

type Day = NonNullable<ReturnType<typeof parseDate>>;

/** For how many days an important alert stays away after the investor has closed it. */
const DAYS_OF_PEACE = 3;

/**
 * Whether an alert is shown that the investor may have closed. An important one comes back after some days, and on its
 * last day.
 */
export function evaluateAlertItemShownState(
  today: Day,
  alert: Pick<AccountAlert, 'closable' | 'important' | 'end_date'> | null | undefined,
  closed?: ClosedAlertRecord,
): boolean {
  if (!alert) {
    return false;
  }
  if (!closed || !alert.closable) {
    return true;
  }
  if (!alert.important) {
    return false;
  }
  const days = dayNumber(today) - dayNumber(closed.closed_date);
  const isLastDay = parseDate(alert.end_date, true)?.isSame(today, 'day') ?? false;
  return days >= DAYS_OF_PEACE || (isLastDay && days !== 0);
}

const isForThisVersion = ({ max_app_version: limit }: AccountAlert) =>
  !limit || compareVersion(getCurrentAppVersion(), parseVersion(limit)) < 0;

type ClosableAlert = Pick<AccountAlert, 'key' | 'closable' | 'important' | 'end_date'>;

/** Whether an alert is shown today, by what the investor has closed. An alert without a key can't be closed. */
export const isAlertShown = (alert: ClosableAlert, closed: readonly ClosedAlertRecord[]) =>
  !alert.key ||
  evaluateAlertItemShownState(
    parseDate(undefined),
    alert,
    closed.find(({ key }) => key === alert.key),
  );

/** Picks the alerts that this version of the app shows today. */
export function selectShownAlerts(
  alerts: readonly (AccountAlert | null)[],
  closed: readonly ClosedAlertRecord[],
): AccountAlert[] {
  return alerts.filter(
    (alert): alert is AccountAlert =>
      Boolean(alert) &&
      alert?.hide_mobile !== true &&
      isForThisVersion(alert!) &&
      isAlertShown(alert!, closed),
  );
}
