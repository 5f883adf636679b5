import { PortfolioDistributionQualityType } from '#/api/analytics';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  portfolioContractsDistributionHandler,
  portfolioDistributionOverviewHandler,
} from '#/state/portfolio';

import { ContractsTreemap } from './ContractsTreemap';

const HINT =
  'Диаграмма показывает, насколько равномерно распределены активы внутри вашего портфеля. Мы рекомендуем, чтобы доля отдельных займов в портфеле не превышала 2% от его общего объема';

const QUALITY_HINT =
  'Отношение между суммарным остатком долга у топ-10 компаний по объему инвестиций в портфеле и общей суммой инвестирования. Чем ниже это значение, тем сбалансированней портфель';

const QUALITIES: Readonly<Record<string, string>> = {
  [PortfolioDistributionQualityType.HIGH]: 'Высокая',
  [PortfolioDistributionQualityType.MEDIUM]: 'Средняя',
  [PortfolioDistributionQualityType.LOW]: 'Низкая',
};

/** Says how evenly the money is spread. For an investor without loans there is nothing to say. */
export const getBalancingText = (quality?: string) => QUALITIES[quality ?? ''] ?? '-';

const options = {
  selectors: {
    contracts: portfolioContractsDistributionHandler.selector,
    overview: portfolioDistributionOverviewHandler.selector,
  },
  fetch: {
    distributionOverview: portfolioDistributionOverviewHandler,
    contractsDistribution: portfolioContractsDistributionHandler,
  },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** How evenly the investor's money is spread over companies. */
function DistributionTab({ contracts, overview, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  const isLoaded = load.state === 'loaded';
  // If only one of the two answers is missing, the other one is shown.
  const hasOverview = isLoaded || Boolean(overview);
  const hasContracts = isLoaded || Boolean(contracts);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Сбалансированность" hint={HINT} />
      {hasOverview && (
        <>
          <LegendItem
            title="Компаний в портфеле"
            value={String(overview?.companies_count ?? '-')}
            wraps
          />
          <LegendItem
            title="Сбалансированность портфеля"
            value={getBalancingText(overview?.quality)}
            hint={QUALITY_HINT}
            tooltipSpotMargin={6}
            wraps
          />
        </>
      )}
      <Loaded load={load}>{null}</Loaded>
      {hasContracts && <ContractsTreemap contracts={contracts} />}
    </Block>
  );
}

export const PortfolioDistributionTab = connectFunctionalComponent(DistributionTab, options);
