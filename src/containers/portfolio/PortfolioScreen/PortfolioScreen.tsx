import { useEffect } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import {
  asUnasked,
  connectFunctionalComponent,
  networkStateHandler,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  portfolioAnalyticsHandler,
  portfolioSellStateHandler,
  portfolioSwitchSellMode,
} from '#/state/portfolio';
import { useLatestValue } from '#/utils/useLatestValue';

import { PortfolioContractsTab } from './PortfolioContractsTab';

const options = {
  selectors: {
    isSelling: (state: StoreState) => portfolioSellStateHandler.selector(state).viewMode === 'sell',
    network: networkStateHandler.selector,
  },
  dispatch: {
    switchMode: portfolioSwitchSellMode,
    // Called again after each global reset, as if the screen itself showed these data.
    prepareAnalytics: (_cacheVersion: number) => asUnasked(portfolioAnalyticsHandler.fetch()),
  },
} satisfies ConnectOptions;

function Portfolio({
  isSelling,
  network: { cacheVersion },
  switchMode,
  prepareAnalytics,
}: BoundProps<typeof options>) {
  // The analytics screen is often opened next. Nothing is missing here if its data get lost, so no toast may tell of it.
  useEffect(() => prepareAnalytics(cacheVersion), [cacheVersion, prepareAnalytics]);
  const { getLatest, report } = useLatestValue(isSelling, (isOn) =>
    switchMode({ mode: isOn ? 'sell' : 'view' }),
  );
  return (
    <BlankPage white withoutScroll header={<PageHeader title="Портфель" margin />}>
      <TabManager
        activeTabId="active"
        itemsType="button"
        white
        actions={
          <Button
            size="small"
            type={isSelling ? 'default' : 'secondary'}
            text="Продать все активы"
            selected={isSelling}
            onClick={() => report(!getLatest())}
          />
        }
      >
        <TabContainer
          id="active"
          title="Активы"
          component={PortfolioContractsTab}
          withoutScroll
          removePadding
        />
      </TabManager>
    </BlankPage>
  );
}

/** The list of all loans that the investor has a part in, and the way to sell many of them at once. */
export const PortfolioScreen = connectFunctionalComponent(Portfolio, options);
