/*
 * Builds the balance charts when the module is loaded: one component for each kind in each
 * currency, nine in all. They share six handlers, two for each currency, because revenue and loss
 * read different fields of the same points. KINDS holds what depends on the kind, formattersFor
 * what depends on the currency, and makeChart joins the two.
 */
import { connectStackedBarDateSeriesChartWithHandler } from '#/components/charts/connectors/connectStackedBarDateSeriesChartWithHandler';
import { CurrencyType, getCurrencySign } from '#/state/currency';
import {
  portfolioBalanceChartHandler,
  portfolioBalanceStatusChartHandler,
  portfolioEurBalanceChartHandler,
  portfolioEurBalanceStatusChartHandler,
  portfolioUsdBalanceChartHandler,
  portfolioUsdBalanceStatusChartHandler,
} from '#/state/portfolio';
import {
  COLOR_ADDITIONAL_BLUE,
  COLOR_GREEN_LIGHT,
  COLOR_LOSS__THEMED,
  COLOR_SECONDARY,
  COLOR_SUCCESS,
} from '#/theme';
import {
  ChartSize,
  endDataAreaAccFn,
  sumAreaAccFn,
  type DateSeriesPoint,
} from '#/utils/dateSeries';
import { formatAmountText, formatAmountWithPostfixText } from '#/utils/format';

/** What the bars show: what the investor had, has earned, or has lost. */
export const BALANCE_KINDS = ['structure', 'revenue', 'loss'] as const;

export type BalanceKind = (typeof BALANCE_KINDS)[number];

/** The handlers of the investor's money itself, and of its changes. */
const HANDLERS = {
  [CurrencyType.RUB]: [portfolioBalanceStatusChartHandler, portfolioBalanceChartHandler],
  [CurrencyType.EUR]: [portfolioEurBalanceStatusChartHandler, portfolioEurBalanceChartHandler],
  [CurrencyType.USD]: [portfolioUsdBalanceStatusChartHandler, portfolioUsdBalanceChartHandler],
} as const;

/**
 * The flat order is that of the currencies, and within each the status handler comes first:
 * roubles have 0 and 1, euros 2 and 3, dollars 4 and 5. The tab addresses handlers by these
 * positions.
 */
export const BALANCE_HANDLERS = Object.values(HANDLERS).flat();

/**
 * Revenue and loss both get the second handler, so switching between them needs no other data.
 */
export const balanceHandlerOf = (kind: BalanceKind, currency: CurrencyType) =>
  HANDLERS[currency][kind === 'structure' ? 0 : 1];

/**
 * The id is also the name of the field that is read: the part 'free' takes point.free, and counts
 * as 0 where that is missing.
 */
const part = (id: string, title: string, color: string | typeof COLOR_LOSS__THEMED) => ({
  id,
  title,
  color,
  valueSelector: (point: DateSeriesPoint) => point[id] ?? 0,
});

/**
 * Used for the kinds that stack two series. Loss has a single one, whose total would only repeat
 * it.
 */
const TOTAL = { renderTotalSeries: true, totalSeriesLabel: 'Общая сумма' };

/**
 * The reducers differ because money held can't be added up over time, while money earned or lost
 * can: 100 held on each of three days is still 100, but 100 earned on each of them is 300.
 */
const KINDS = {
  structure: {
    series: [
      part('invested', 'Инвест.', COLOR_SECONDARY),
      part('free', 'Свободно', COLOR_GREEN_LIGHT),
    ],
    config: { ...TOTAL, pointsReducer: endDataAreaAccFn },
  },
  revenue: {
    series: [
      part('revenue', 'Доход', COLOR_SUCCESS),
      part('bonus', 'Бонусы', COLOR_ADDITIONAL_BLUE),
    ],
    config: { ...TOTAL, pointsReducer: sumAreaAccFn },
  },
  loss: {
    series: [part('loss', 'Потери', COLOR_LOSS__THEMED)],
    config: { pointsReducer: sumAreaAccFn },
  },
};

function formattersFor(currency: CurrencyType) {
  const sign = getCurrencySign(currency);
  // The formatter is source text and can't reach the variable, so the sign is written into it, as
  // in formatAmount(value, '€'). A sign with a single quote in it would break that text.
  const tooltipValueFormatter = `(value => formatAmount(value, '${sign}'))`;
  return {
    tooltipValueFormatter,
    annotationValueFormatter:
      currency === CurrencyType.RUB
        ? (value: number) => formatAmountWithPostfixText(value)
        : (value: number) => formatAmountText(value, sign),
  };
}

function makeChart(kind: BalanceKind, currency: CurrencyType) {
  const { series, config } = KINDS[kind];
  // All series of the kind start out visible, since their ids are taken from the series
  // themselves.
  return connectStackedBarDateSeriesChartWithHandler(
    balanceHandlerOf(kind, currency),
    { series },
    {
      ...config,
      ...formattersFor(currency),
      size: ChartSize.All,
      visibleSeries: series.map(({ id }) => id),
      simpleAxisLabels: true,
      showMaxValueAnnotation: true,
    },
  );
}

type BalanceChart = ReturnType<typeof makeChart>;

/**
 * Object.fromEntries knows its keys only as strings. The cast holds because the keys come from
 * BALANCE_KINDS, so a new kind is covered as soon as KINDS describes it.
 */
const ofEachKind = (currency: CurrencyType) =>
  Object.fromEntries(BALANCE_KINDS.map((kind) => [kind, makeChart(kind, currency)])) as Record<
    BalanceKind,
    BalanceChart
  >;

export const BALANCE_CHARTS = {
  [CurrencyType.RUB]: ofEachKind(CurrencyType.RUB),
  [CurrencyType.EUR]: ofEachKind(CurrencyType.EUR),
  [CurrencyType.USD]: ofEachKind(CurrencyType.USD),
};
