import { useState } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { accountHandler, infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { autoInvestSettingsHandler, autoInvestStrategiesInfoHandler } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  onboardingAllSequenceHandler,
  onboardingHandler,
  premiumOnboardingAllSequenceHandler,
} from '#/state/onboarding';
import { formatAmountShortText } from '#/utils/format/numbers';

import { AboutStrategy } from './AboutStrategy';
import { AutoInvestDetailsModal, LEAST_BALANCE } from './AutoInvestDetailsModal';
import { AutoInvestSettingsStrategies } from './AutoInvestSettingsStrategies';
import { StrategyTable } from './StrategyTable';

const options = {
  selectors: {
    settings: autoInvestStrategiesInfoHandler.selector,
    autoInvestSetting: autoInvestSettingsHandler.selector,
    accountData: accountHandler.selector,
    onboarding: onboardingHandler.selector,
    accountInfo: infoHandler.selector,
    isCompletedOnboarding: onboardingAllSequenceHandler.isCompletedSelector,
    isCompletedProOnboarding: premiumOnboardingAllSequenceHandler.isCompletedSelector,
  },
  // The tab can do without the completed tours and the tariff, which the screen and the tours' steps load.
  dispatch: {
    reloadOnboarding: () => onboardingHandler.fetchUpdate(),
    reloadInfo: () => infoHandler.fetchUpdate(),
  },
  fetch: {
    account: accountHandler,
    settings: autoInvestSettingsHandler,
    strategies: autoInvestStrategiesInfoHandler,
  },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** Whether autoinvest can't work yet. An unknown balance counts as sufficient. */
const hasTooLittle = (account: Props['accountData']) =>
  (account?.balance?.total ?? LEAST_BALANCE) < LEAST_BALANCE;

/** Whether to tell the investor at once that autoinvest can't work yet. A tour must not be covered by that. */
function isBalanceShort(props: Props): boolean {
  const { accountData, accountInfo, onboarding } = props;
  const isTourOver =
    accountInfo?.account_type === AccountType.Regular
      ? props.isCompletedOnboarding
      : props.isCompletedProOnboarding;
  return (
    hasTooLittle(accountData) &&
    accountData?.status?.autoinvest === true &&
    (isTourOver || onboarding?.steps?.length === 0)
  );
}

function Strategies(props: Props) {
  const { settings, autoInvestSetting, accountData, load, setRefreshControl } = props;
  const { refreshing, onRefresh } = useRefresh(load.isFetching, () => {
    load.reload();
    props.reloadOnboarding();
    props.reloadInfo();
  });
  useTabRefresh(setRefreshControl, refreshing, onRefresh);

  const [isWarned, setWarned] = useState(() => isBalanceShort(props));
  const active = autoInvestSetting?.strategy;
  const [shown, setShown] = useState({ strategy: active || 'conservative', active });
  if (shown.active !== active) {
    setShown({ strategy: active || shown.strategy, active });
  }

  const balance = accountData?.balance?.total ?? 0;
  const find = (wanted: string) => settings?.find(({ strategy }) => strategy === wanted);
  // The investor may follow a strategy that the platform doesn't describe. They can look at the others.
  const info =
    find(shown.strategy) ?? (shown.strategy === active ? find('conservative') : undefined);
  const isFollowed = autoInvestSetting?.enabled === true && info?.strategy === active;
  return (
    <Loaded load={load}>
      <AutoInvestSettingsStrategies />
      {hasTooLittle(accountData) && (
        <FormAlert
          error={`Минимальная сумма баланса для функционирования автоинвестирования составляет ${formatAmountShortText(LEAST_BALANCE)}`}
        />
      )}
      <Block noDelimiter noPadding>
        <AboutStrategy
          settings={autoInvestSetting}
          strategies={settings}
          qualification={accountData?.status?.qualification}
        />
      </Block>
      {info && (
        <StrategyTable
          info={info}
          balance={isFollowed ? balance : undefined}
          onChange={(strategy) => setShown({ strategy, active })}
        />
      )}
      <AutoInvestDetailsModal isOpen={isWarned} onClose={() => setWarned(false)} />
    </Loaded>
  );
}

/** Whether autoinvest is on, which strategy it follows, and what each strategy does at each balance. */
export const AutoInvestStrategiesTab = connectFunctionalComponent(Strategies, options);
