import { useMemo } from 'react';

import type { PortfolioAnalytics } from '#/api/analytics';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { portfolioAnalyticsHandler } from '#/state/portfolio';
import { COLOR_PRIMARY, COLOR_SECONDARY, COLOR_WARNING } from '#/theme';

import { AssetsDonut, readAmount, type Asset } from './AssetsDonut';

const HINT =
  'Диаграмма показывает актуальное соотношение статуса активных займов в портфеле и позволяет оценить текущий общий уровень риска';

/** What borrowers owe to the investor, by how they pay it back. */
function listDebts({
  active_good,
  delayed,
  restructured,
}: NonNullable<PortfolioAnalytics['status']>) {
  const good: Asset = {
    title: 'Выплачивается',
    color: COLOR_PRIMARY,
    amount: readAmount(active_good),
    hint: 'Займы, которые находятся в процессе погашения',
  };
  const late: Asset = {
    title: 'Задержан',
    color: COLOR_WARNING,
    amount: readAmount(delayed),
    hint: 'Сумма задолженности по всем займам, выданным за последние 12 месяцев',
  };
  const changed: Asset = {
    title: 'Реструктурирован',
    color: COLOR_SECONDARY,
    amount: readAmount(restructured),
    hint: 'Займы, которые находятся в процессе погашения в рамках реструктуризации',
  };
  return {
    slices: [good, late, changed],
    rows: [good, changed, late],
    total: good.amount + late.amount + changed.amount,
  };
}

const options = {
  selectors: { analytics: portfolioAnalyticsHandler.selector },
  fetch: { analytics: portfolioAnalyticsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Which part of the investor's loans is paid back as agreed. */
function StatusTab({ analytics, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  const debts = useMemo(() => listDebts(analytics?.status ?? {}), [analytics]);
  return (
    <Block noMargin noDelimiter noPadding>
      <Header title="Статус активов" hint={HINT} />
      <Loaded load={load}>
        <AssetsDonut
          {...debts}
          tooltipSpotMargin={7}
          tooltipFormatter={`(value =>
            formatAmount(value) + ' (' + formatPercentLong(value / ${debts.total}) + ')')`}
        />
      </Loaded>
    </Block>
  );
}

export const PortfolioStatusTab = connectFunctionalComponent(StatusTab, options);
