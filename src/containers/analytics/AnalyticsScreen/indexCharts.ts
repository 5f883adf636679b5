/*
 * Builds one line chart of the yield for each currency when the module is loaded. indexSource
 * wraps a handler as the source of a single line, and INDEX_CHART_CONFIG is common to all three
 * charts. The rouble chart sets the investor's line against five others, while the euro and dollar
 * charts have that line alone. INDEX_CHARTS pairs each chart with the id of that line, so that a
 * screen can find the investor's own value among the points on display.
 */
import { connectMultiSourcesLineDateSeriesChart } from '#/components/charts/connectors/connectMultiSourcesLineDateSeriesChart';
import { CurrencyType } from '#/state/currency';
import type { ChartApiHandler } from '#/state/framework';
import {
  portfolioEurIndicesTolvaroChartHandler,
  portfolioIndicesCbondChartHandler,
  portfolioIndicesCbondRuHighYieldChartHandler,
  portfolioIndicesImoexChartHandler,
  portfolioIndicesMcftrChartHandler,
  portfolioIndicesPublicTolvaroChartHandler,
  portfolioIndicesTolvaroChartHandler,
  portfolioUsdIndicesTolvaroChartHandler,
} from '#/state/portfolio';
import {
  COLOR_ADDITIONAL_BLUE,
  COLOR_ADDITIONAL_BLUE_ACCENT,
  COLOR_ERROR,
  COLOR_GREY,
  COLOR_SECONDARY,
  COLOR_TITLE_ACTIVE,
  COLOR_WARNING,
  ThemedStyleValue,
} from '#/theme';
import { ChartSize, type DateSeriesPoint } from '#/utils/dateSeries';

/** One index, as the source of a line. */
export const indexSource = (
  handler: ChartApiHandler,
  id: string,
  title: string,
  color: string | ThemedStyleValue<string>,
) => ({
  handler,
  options: {
    series: [
      {
        id,
        title,
        color,
        fields: ['value'],
        // The line is drawn from the rate, with 0 for a missing one. The field 'value' named above
        // isn't drawn: the tooltip in INDEX_CHART_CONFIG reads it from the original point.
        valueSelector: ({ rate }: DateSeriesPoint) => rate ?? 0,
      },
    ],
  },
});

/**
 * The formatters are source text, so they can use only what exists where the chart evaluates them.
 * In the tooltip, a rate of -0.031 with a value of 96.9 gives "96.90 (-3.1%)", and a rate of 0
 * gets no plus sign. If the value is missing, parseFloat returns NaN, which counts as false, and
 * the growth stands alone.
 */
export const INDEX_CHART_CONFIG = {
  size: ChartSize.All,
  simpleAxisLabels: true,
  yLabelFormatter: '(value => formatPercent(value))',
  // Such as "105.23 (+5.2%)": the index, and by how much it has grown.
  tooltipValueFormatter: `((rate, { seriesIndex, dataPointIndex }) => {
    const level = parseFloat(ChartSeries[seriesIndex].original[dataPointIndex].value);
    const growth = (rate > 0 ? '+' : '') + (rate * 100).toFixed(1) + '%';
    return level ? level.toFixed(2) + ' (' + growth + ')' : growth;
  })`,
};

/**
 * Four of the six lines are visible at first. 'mcftr' and 'cbond_ru_high_yield' are left out of
 * visibleSeries, whose entries have to match the ids given to indexSource.
 */
const PortfolioIndicesChart = connectMultiSourcesLineDateSeriesChart(
  [
    indexSource(
      portfolioIndicesTolvaroChartHandler,
      'tolvaro',
      'Моя Доходность',
      COLOR_ADDITIONAL_BLUE_ACCENT,
    ),
    indexSource(
      portfolioIndicesPublicTolvaroChartHandler,
      'tolvaro_public',
      'Tolvaro',
      new ThemedStyleValue({ light: COLOR_TITLE_ACTIVE, dark: COLOR_GREY }),
    ),
    indexSource(portfolioIndicesImoexChartHandler, 'imoex', 'IMOEX', COLOR_ERROR),
    indexSource(portfolioIndicesMcftrChartHandler, 'mcftr', 'MCFTR', COLOR_SECONDARY),
    indexSource(portfolioIndicesCbondChartHandler, 'cbond', 'IFX-CBONDS', COLOR_WARNING),
    indexSource(
      portfolioIndicesCbondRuHighYieldChartHandler,
      'cbond_ru_high_yield',
      'HY-CBONDS',
      COLOR_ADDITIONAL_BLUE,
    ),
  ],
  { ...INDEX_CHART_CONFIG, visibleSeries: ['tolvaro', 'tolvaro_public', 'imoex', 'cbond'] },
);

/**
 * The id 'tolvaro_eur' is repeated as ownId in INDEX_CHARTS. If only one of them changed, a lookup
 * of the investor's value by ownId would find nothing.
 */
const PortfolioEurIndicesChart = connectMultiSourcesLineDateSeriesChart(
  [
    indexSource(
      portfolioEurIndicesTolvaroChartHandler,
      'tolvaro_eur',
      'Доходность EUR',
      COLOR_SECONDARY,
    ),
  ],
  INDEX_CHART_CONFIG,
);

/**
 * Here, too, the id has to stay equal to the ownId of its currency.
 */
const PortfolioUsdIndicesChart = connectMultiSourcesLineDateSeriesChart(
  [
    indexSource(
      portfolioUsdIndicesTolvaroChartHandler,
      'tolvaro_usd',
      'Доходность USD',
      COLOR_SECONDARY,
    ),
  ],
  INDEX_CHART_CONFIG,
);

/** The yield in each currency. `ownId` is the id of the investor's own line. */
export const INDEX_CHARTS = {
  [CurrencyType.RUB]: { Chart: PortfolioIndicesChart, ownId: 'tolvaro' },
  [CurrencyType.EUR]: { Chart: PortfolioEurIndicesChart, ownId: 'tolvaro_eur' },
  [CurrencyType.USD]: { Chart: PortfolioUsdIndicesChart, ownId: 'tolvaro_usd' },
};
