/*
 * Shows the investor's balance as one of nine bar charts, chosen by kind and currency, with the
 * account's total in the header. The currency is local state and starts as roubles at each mount,
 * whereas the kind and the period come from the saved settings under one chart key that all the
 * charts share. Kind and currency also give the index of a handler, and the refresh control
 * follows that index. A choice of kind or period isn't kept here: it is saved, and comes back
 * through the settings.
 */
import { useState } from 'react';
import { createSelector } from 'reselect';

import { Block } from '#/components/blocks/Block/Block';
import { ChartLegendList } from '#/components/charts/ChartLegendList/ChartLegendList';
import { PersonalChartSizeSwitcher } from '#/components/charts/ChartSizeSwitcher/PersonalChartSizeSwitcher';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import {
  accountHandler,
  getChartSettingsState,
  updatePersonalSharedChartSettings,
} from '#/state/account';
import {
  currenciesMapHandler,
  currencyStateHandler,
  CurrencyType,
  getCurrencySign,
  type CurrencyState,
} from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_LOSS__THEMED, COLOR_PRIMARY, COLOR_SECONDARY } from '#/theme';
import { ChartSize } from '#/utils/dateSeries';
import { formatAmountText } from '#/utils/format';

import {
  BALANCE_CHARTS,
  BALANCE_HANDLERS,
  BALANCE_KINDS,
  balanceHandlerOf,
  type BalanceKind,
} from './balanceCharts';
import { CurrencyChartHeader } from './CurrencyChartHeader';

const KEY = 'balance';

const HINT =
  'Динамика изменений общего объема и структуры активов, полученного дохода и возникших потерь';

/**
 * The ids are those of BALANCE_KINDS, because the legend works as the switch between the kinds:
 * the id of a selected entry is saved as the chart type.
 */
const LEGEND = [
  { id: 'structure', title: 'Баланс', color: COLOR_SECONDARY },
  { id: 'revenue', title: 'Доход', color: COLOR_PRIMARY },
  { id: 'loss', title: 'Потери', color: COLOR_LOSS__THEMED },
];

const options = {
  selectors: {
    account: accountHandler.selector,
    currencyState: currencyStateHandler.selector,
    settings: getChartSettingsState,
    fetching: createSelector(
      BALANCE_HANDLERS.map(({ isFetching }) => isFetching),
      (...flags) => flags,
    ),
  },
  dispatch: {
    updatePersonalSharedChartSettings,
    // Takes a position in BALANCE_HANDLERS, so that one bound action serves all the handlers. The
    // cast hides that an index may miss, so callers must pass one that exists.
    updateOptionsOf: (index: number, size: number) =>
      (BALANCE_HANDLERS[index] as (typeof BALANCE_HANDLERS)[number]).updateOptions(size),
    refresh: (index: number) =>
      (BALANCE_HANDLERS[index] as (typeof BALANCE_HANDLERS)[number]).fetchUpdate(),
    refreshAccount: accountHandler.fetchUpdate,
    fetchRates: currenciesMapHandler.fetch,
  },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Loads the rates by itself, because the rest of the tab doesn't depend on them. */
const Rates = connectFunctionalComponent(() => null, { fetch: { currenciesMapHandler } });

function textOf(
  total: number | undefined,
  currency: CurrencyType,
  rates: CurrencyState['converterMap'],
) {
  // The total is in roubles. It is shown unconverted for roubles, and also as long as the rates or
  // the total itself are missing.
  if (currency === CurrencyType.RUB || !rates || total === undefined) {
    return formatAmountText(total);
  }
  // A rate is the number of roubles for one unit: at a rate of 90, a total of 9000 becomes 100. A
  // missing or zero rate is passed on itself, which avoids a division by zero.
  const rate = rates[currency];
  return formatAmountText(rate && total / rate, getCurrencySign(currency));
}

/** What the investor had, earned and lost over time. */
function BalanceTab({ account, currencyState, settings, setRefreshControl, ...props }: Props) {
  const [currency, setCurrency] = useState(CurrencyType.RUB);
  const { size = ChartSize.All, chartTypes } = settings[KEY] ?? {};
  // The setting may hold one value or a list. Both 'loss' and ['loss'] give 'loss' here, and a
  // missing setting gives undefined.
  const [saved] = [chartTypes].flat();
  // A saved value that isn't a known kind falls back to the structure, so the lookup of the chart
  // can't miss.
  const kind = BALANCE_KINDS.find((one) => one === saved) ?? 'structure';
  const Chart = BALANCE_CHARTS[currency][kind];
  // The selector of the fetching flags maps over the same list, so this index fits the flags as
  // well as the actions. It is never -1, since balanceHandlerOf picks from the handlers that the
  // list is made of.
  const shown = BALANCE_HANDLERS.indexOf(balanceHandlerOf(kind, currency));

  // Only the handler on display counts for the refresh control and is loaded again. The others are
  // left alone.
  useTabRefresh(setRefreshControl, props.fetching[shown] === true, () => {
    props.refresh(shown);
    props.refreshAccount();
    // This loads the rates only if they are missing.
    props.fetchRates();
  });
  const save = (setting: string, settingValue: unknown) =>
    props.updatePersonalSharedChartSettings({ chartKey: KEY, setting, settingValue });

  function changeSize(next: number) {
    // The period is shared, so each handler is told, not just the one on display. Otherwise a
    // switch of kind or currency would meet a handler that is still set to the old period.
    BALANCE_HANDLERS.forEach((_, index) => props.updateOptionsOf(index, next));
    save('size', next);
  }

  return (
    <Block noMargin noDelimiter noPadding>
      <Rates />
      <CurrencyChartHeader
        title="Баланс"
        hint={HINT}
        value={textOf(account?.balance?.total, currency, currencyState.converterMap)}
        currency={currency}
        onCurrencyChanged={setCurrency}
      />
      <Chart chartKey={KEY} hideLegend hideSizeSwitcher />
      <PersonalChartSizeSwitcher size={Number(size)} onChange={changeSize} />
      <ChartLegendList
        series={LEGEND}
        visibleSeries={[kind]}
        allowSeriesVisibleManage
        onSeriesSelected={(id) => save('chartTypes', [id as BalanceKind])}
      />
    </Block>
  );
}

export const PortfolioBalanceTab = connectFunctionalComponent(BalanceTab, options);
