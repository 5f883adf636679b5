import { Loaded, LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { accountHandler, infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import {
  autoInvestInfoHandler,
  autoInvestSettingsHandler,
  renewAutoInvestSettings,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AutoInvestmentProForm } from '../ProSettingsForm/AutoInvestmentProForm';

import { AutoInvestmentForm } from './AutoInvestmentForm';

const options = {
  selectors: { settings: autoInvestSettingsHandler.selector, account: infoHandler.selector },
  dispatch: {
    renewSettings: renewAutoInvestSettings,
    reloadInfo: () => infoHandler.fetchUpdate(),
    // The form can do without the balance and the ratings, which its forecast loads.
    reloadAccount: () => accountHandler.fetchUpdate(),
    reloadRatings: () => autoInvestInfoHandler.fetchUpdate(),
  },
  fetch: { settings: autoInvestSettingsHandler, account: infoHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  setRefreshControl?: SetRefreshControl;
  /** Shows the form with limits for each rating whatever the account's tariff is. */
  isPro?: boolean;
};

function Wrapper({ settings, account, load, isPro, setRefreshControl, ...reload }: Props) {
  const { refreshing, onRefresh } = useRefresh(load.isFetching, () => {
    reload.reloadInfo();
    reload.reloadAccount();
    reload.reloadRatings();
    reload.renewSettings();
  });
  useTabRefresh(setRefreshControl, refreshing, onRefresh);
  const type = account?.account_type;
  const hasLimits = isPro || type === AccountType.Premium || type === AccountType.Ultra;
  const Form = hasLimits ? AutoInvestmentProForm : AutoInvestmentForm;
  return (
    <Loaded load={load}>
      {settings ? <Form initialValues={settings.values} /> : <LoadFailure onRetry={load.reload} />}
    </Loaded>
  );
}

/** The form with the settings of autoinvest that goes with the account's tariff. */
export const FormWrapper = connectFunctionalComponent(Wrapper, options);
