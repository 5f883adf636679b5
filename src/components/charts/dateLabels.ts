import { RangeType } from '#/utils/dateSeries';
import { toPageJson } from '#/utils/webBridge';

/*
 * Formatters for the dates below and in charts. They are texts that run in the chart page.
 */

/** Names a month by its quarter, as in "2K23". Most months have no name. */
const LABEL_OF_QUARTER = `(date => {
  const month = parseDate(date);
  return month.month() % 3 ? '' : month.month() / 3 + 1 + 'K' + month.format('YY');
})`;

/** A history of more months names only the years, because the quarters wouldn't fit. */
const MONTHS_WITH_QUARTERS = 24;

/** Names a year, above its first month. */
const LABEL_OF_YEAR = `(date => {
  const month = parseDate(date);
  return month.month() ? '' : month.format('YYYY');
})`;

/** Names the months of a history by their quarters, or by their years if it is long. */
export const labelOfMonths = (count: number) =>
  count > MONTHS_WITH_QUARTERS ? LABEL_OF_YEAR : LABEL_OF_QUARTER;

/** How many whole dates fit next to each other. */
const DATES_IN_ROW = 3;

/** Names some days, at equal distances. */
function labelOfDay(days: readonly (string | number)[]) {
  const step = Math.ceil(days.length / DATES_IN_ROW);
  const named = days.filter((_, index) => index % step === 0);
  return `(date => ${toPageJson(named)}.includes(date) ? formatDate(date) : '')`;
}

const AXIS_LABELS: Readonly<Record<Exclude<RangeType, RangeType.DAY>, string>> = {
  // The first Sunday of a month ends the week in which the month has begun.
  [RangeType.WEEK]: `(date => {
    const sunday = parseDate(date).endOf('week');
    return sunday.date() > 7 ? '' : sunday.format("MMM'YY");
  })`,
  [RangeType.MONTH]: LABEL_OF_QUARTER,
  [RangeType.QUARTER]:
    "(date => parseDate(date).month() > 2 ? '' : parseDate(date).format('YYYY'))",
  [RangeType.YEAR]: "(date => parseDate(date).format('YYYY'))",
};

/** Names the bars of these dates on the axis. Most bars have no name, because there is no room for it. */
export const axisLabelFormatter = (type: RangeType, dates: readonly (string | number)[]) =>
  type === RangeType.DAY ? labelOfDay(dates) : AXIS_LABELS[type];

/** Names what a bar stands for above the values under a finger. */
export const TOOLTIP_TITLES: Readonly<Record<RangeType, string>> = {
  [RangeType.DAY]: '(date => formatDate(date))',
  [RangeType.WEEK]: `(date => {
    const day = parseDate(date);
    return formatDate(day.startOf('week')) + ' - ' + formatDate(day.endOf('week'));
  })`,
  [RangeType.MONTH]: "(date => parseDate(date).format('MMMM YYYY'))",
  [RangeType.QUARTER]: `(date => {
    const day = parseDate(date);
    const quarter = Math.floor(day.month() / 3);
    const months = [0, 2].map(month => day.date(1).month(quarter * 3 + month).format('MMM'));
    return quarter + 1 + 'К' + day.format('YY') + ', ' + months.join(' - ');
  })`,
  [RangeType.YEAR]: "(date => parseDate(date).format('YYYY'))",
};
