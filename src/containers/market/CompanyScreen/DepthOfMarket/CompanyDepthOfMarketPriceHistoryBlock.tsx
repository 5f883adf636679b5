import { useEffect, useEffectEvent } from 'react';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { PriceHistoryChartV2 } from '#/components/charts/PriceHistoryChartV2/PriceHistoryChartV2';
import { ExpandableBlock } from '#/components/widgets/ExpandableBlock/ExpandableBlock';
import { getPersonalSharedSettings, updatePersonalSharedSettings } from '#/state/account';
import {
  exchangeLoanPricesChartContextHandler,
  exchangeLoanPricesChartHandler,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { byLoan } from '../companyTab';

const options = {
  selectors: {
    chartContext: exchangeLoanPricesChartContextHandler.selector,
    personalSettings: getPersonalSharedSettings,
  },
  collections: { chart: setupCollection(exchangeLoanPricesChartHandler, byLoan) },
  dispatch: {
    updateChartContext: exchangeLoanPricesChartContextHandler.update,
    fetchChart: exchangeLoanPricesChartHandler.fetchUpdate,
    updatePersonalSettings: updatePersonalSharedSettings,
  },
} satisfies ConnectOptions;

const HEIGHT = 180;

function PriceHistory(props: { loan_id: number } & BoundProps<typeof options>) {
  const { loan_id, chart, chartContext, personalSettings, load } = props;
  const { updateChartContext, fetchChart, updatePersonalSettings } = props;
  const { size, isChosen } = chartContext;

  // Another period may have been chosen for another loan, after these prices were loaded.
  const keepUp = useEffectEvent(() => {
    if (chart && chart.size !== size) {
      fetchChart(loan_id);
    }
  });
  useEffect(() => keepUp(), []);

  function choose(period = 0) {
    updateChartContext({ size: period, isChosen: true });
    fetchChart(loan_id);
  }

  // An investor who has chosen a period without trades needs the buttons to choose another one.
  if (!chart?.points.length && !isChosen) {
    return null;
  }
  return (
    <ExpandableBlock
      noBorder
      title="История изменения цены"
      expanded={personalSettings.isPriceChartClosed !== true}
      onChange={(isOpen) => updatePersonalSettings({ isPriceChartClosed: !isOpen })}
    >
      <Loaded load={load}>
        <PriceHistoryChartV2
          data={chart?.points ?? []}
          size={size}
          dataSize={chart?.size}
          height={HEIGHT}
          onOptionsChange={choose}
        />
      </Loaded>
    </ExpandableBlock>
  );
}

/** How the price of a loan has moved. Nobody sees it for a loan that was never traded. */
export const CompanyDepthOfMarketPriceHistoryBlock = connectFunctionalComponent(
  PriceHistory,
  options,
);
