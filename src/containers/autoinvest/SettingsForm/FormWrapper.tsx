import type { AutoInvestSettingsValues } from '#/api/autoinvest';
import { Loaded, LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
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

const accountOptions = {
  selectors: { account: infoHandler.selector },
  fetch: { account: infoHandler },
} satisfies ConnectOptions;

type FormProps = {
  initialValues: AutoInvestSettingsValues;
  /** Shows the form with limits for each rating whatever the account's tariff is. */
  isPro?: boolean;
};

function TariffForm({
  account,
  load,
  isPro,
  initialValues,
}: FormProps & BoundProps<typeof accountOptions>) {
  const type = account?.account_type;
  const hasLimits = isPro || type === AccountType.Premium || type === AccountType.Ultra;
  const Form = hasLimits ? AutoInvestmentProForm : AutoInvestmentForm;
  return (
    <Loaded load={load}>
      <Form initialValues={initialValues} />
    </Loaded>
  );
}

/** The form that goes with the account's tariff. */
const FormOfTariff = connectFunctionalComponent(TariffForm, accountOptions);

const options = {
  selectors: { settings: autoInvestSettingsHandler.selector },
  dispatch: {
    renewSettings: renewAutoInvestSettings,
    reloadInfo: () => infoHandler.fetchUpdate(),
    // The form can do without the balance and the ratings, which its forecast loads.
    reloadAccount: () => accountHandler.fetchUpdate(),
    reloadRatings: () => autoInvestInfoHandler.fetchUpdate(),
  },
  fetch: { settings: autoInvestSettingsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> &
  Pick<FormProps, 'isPro'> & { setRefreshControl?: SetRefreshControl };

function Wrapper({ settings, load, isPro, setRefreshControl, ...reload }: Props) {
  useRenewal(load);
  const { refreshing, onRefresh } = useRefresh(load.isFetching, () => {
    reload.reloadInfo();
    reload.reloadAccount();
    reload.reloadRatings();
    reload.renewSettings();
  });
  useTabRefresh(setRefreshControl, refreshing, onRefresh);
  return (
    <Loaded load={load}>
      {settings ? (
        <FormOfTariff initialValues={settings.values} isPro={isPro} />
      ) : (
        <LoadFailure onRetry={load.reload} />
      )}
    </Loaded>
  );
}

/** The settings of autoinvest, from those that are saved now. */
export const FormWrapper = connectFunctionalComponent(Wrapper, options);
