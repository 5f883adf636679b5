import { useMemo } from 'react';
import { Dimensions } from 'react-native';

import type { PortfolioDistributionContract } from '#/api/analytics';
import { ChartLegendList } from '#/components/charts/ChartLegendList/ChartLegendList';
import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';
import {
  COLOR_OFF_WHITE__THEMED,
  COLOR_SECONDARY,
  COLOR_SECONDARY_LIGHT,
  COLOR_TITLE_ACTIVE,
  COLOR_WARNING,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';

const GROUPS = [
  { status: 'active', name: 'Выплачивается', color: COLOR_SECONDARY },
  { status: 'restructured', name: 'Реструктуризирован', color: COLOR_SECONDARY_LIGHT },
  { status: 'delayed', name: 'Задержан', color: COLOR_WARNING },
];

const LEGEND = [
  { id: '0', title: 'Выплачивается', color: COLOR_SECONDARY },
  { id: '1', title: 'Реструктурирован', color: COLOR_SECONDARY_LIGHT },
  { id: '2', title: 'Задержан', color: COLOR_WARNING },
];

/** Arranges the contracts in groups of tiles. A contract that was paid back has none. */
const arrangeTiles = (contracts: readonly PortfolioDistributionContract[]) =>
  GROUPS.map(({ status, name, color }) => ({
    name,
    color,
    data: contracts
      .filter((contract) => contract.status === status && contract.principal_debt > 0)
      .map(({ company, principal_debt, amount_part }) => ({
        x: (company ?? '').toUpperCase(),
        y: principal_debt,
        amount_part,
      })),
  })).filter(({ data }) => data.length > 0);

type Tiles = ReturnType<typeof arrangeTiles>;

/** The height of the smallest letters that are worth drawing, in pixels. */
const LEGIBLE = 5;

/**
 * Writes a company and its debt into a tile. A thousand such labels would freeze a cheap phone for seconds, so the
 * library gets none for tiles in which nobody could read them. It makes the letters of a tile as high as the root of the
 * tile's area divided by the average length of all names, and asks for each label just before it decides whether to
 * draw it.
 */
function labelFormatter(tiles: Tiles) {
  const all = tiles.flatMap(({ data }) => data);
  const sum = all.reduce((total, { y }) => total + y, 0);
  const length = all.reduce((total, { x }) => total + x.length, 0) / all.length;
  return `((name, { value, w }) => {
    const area = (w.globals.gridWidth * w.globals.gridHeight * value) / ${sum};
    w.config.dataLabels.enabled = Math.sqrt(area) / ${length} >= ${LEGIBLE};
    return [name, formatAmount(value)];
  })`;
}

/** The space between two tiles, in pixels. Thousands of tiles would else disappear behind their borders. */
const gapBetween = (tiles: Tiles) =>
  Math.min(2, 35 / Math.sqrt(tiles.reduce((count, { data }) => count + data.length, 0)));

const buildOptions = (tiles: Tiles, { theme, choose }: ThemeContextValue) =>
  ({
    legend: { show: false },
    chart: {
      type: 'treemap',
      background: choose(COLOR_OFF_WHITE__THEMED),
      animations: { enabled: false },
      toolbar: { show: false },
    },
    stroke: {
      colors: theme === 'dark' ? [COLOR_TITLE_ACTIVE] : undefined,
      width: gapBetween(tiles),
    },
    states: { hover: { filter: { type: 'darken', value: 0.85 } } },
    dataLabels: {
      enabled: true,
      style: { fontSize: '20px', colors: ['#000'] },
      offsetY: -4,
      formatter: labelFormatter(tiles),
    },
    yaxis: {
      labels: {
        formatter: `((value, { seriesIndex, dataPointIndex } = {}) => {
          const tile = ChartSeries[seriesIndex]?.data[dataPointIndex];
          return formatAmount(value) + ' (' + formatPercent(tile?.amount_part) + ')';
        })`,
      },
    },
    plotOptions: { treemap: { enableShades: false, borderRadius: 2 * gapBetween(tiles) } },
    tooltip: { theme },
  }) satisfies ChartOptions;

/** The share of the screen's height that the tiles take. */
const SCREEN_SHARE = 0.45;

const NO_CONTRACTS: readonly PortfolioDistributionContract[] = [];

/** All contracts of the investor as tiles, as large as what is owed under them. */
export function ContractsTreemap({
  contracts,
}: {
  contracts: readonly PortfolioDistributionContract[] | null | undefined;
}) {
  const theme = useThemeContext();
  const tiles = useMemo(() => arrangeTiles(contracts ?? NO_CONTRACTS), [contracts]);
  const options = useMemo(() => buildOptions(tiles, theme), [tiles, theme]);
  return (
    <>
      {tiles.length > 0 && (
        <ChartWebViewAdapter
          options={options}
          series={tiles}
          height={Math.round(Dimensions.get('screen').height * SCREEN_SHARE)}
        />
      )}
      <ChartLegendList series={LEGEND} maxRowSize={2} />
    </>
  );
}
