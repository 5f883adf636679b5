import { useMemo, useState } from 'react';
import { Animated, View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { accountHandler, infoHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { sbpPaymentFormHandler } from '#/state/payment';
import { profileTariffsHandler } from '#/state/profile';
import { COLOR_OFF_WHITE__THEMED, common } from '#/theme';

import { ConnectRow } from './ConnectRow';
import { getPremiumTopUp, PREMIUM, openTopUp } from './connectTariff';
import { buildTariffsTableConfiguration } from './tableRows';
import { TARIFF_CONFIGURATION_MAP } from './tariffConfiguration';
import { TariffsTable } from './TariffsTable';

const options = {
  selectors: {
    account: accountHandler.selector,
    tariffs: profileTariffsHandler.selector,
    accountInfo: infoHandler.selector,
  },
  fetch: { infoHandler, accountHandler, profileTariffsHandler },
  // The amount that this screen puts into the top-up is still there when that opens.
  form: sbpPaymentFormHandler,
  partialForm: true,
  includeFormValues: false,
} satisfies ConnectOptions;

function Tariffs({
  account,
  tariffs,
  accountInfo,
  load,
  formChangeField,
}: BoundProps<typeof options>) {
  const [offset] = useState(() => new Animated.Value(0));
  // The platform may have a tariff that this version of the app doesn't know.
  const known = useMemo(
    () => (tariffs ?? []).filter(({ type }) => TARIFF_CONFIGURATION_MAP[type]),
    [tariffs],
  );
  const rows = useMemo(() => buildTariffsTableConfiguration(known), [known]);
  const isAnyOffered = known.some(({ allow_activate }) => allow_activate);

  function connect(type: number) {
    const amount = type === PREMIUM ? getPremiumTopUp(tariffs, account) : undefined;
    if (amount !== undefined) {
      formChangeField('amount', amount);
    }
    openTopUp(account);
  }

  return (
    <View style={common.d_flex__1}>
      <BlankPage
        header={
          <PageHeader
            title="Тарифы"
            allowBackNavigation
            backgroundColor={COLOR_OFF_WHITE__THEMED}
          />
        }
      >
        {rows ? (
          <TariffsTable
            tariffs={known}
            rows={rows}
            accountType={accountInfo?.account_type}
            offset={offset}
            isWhole={!isAnyOffered}
          />
        ) : (
          <Loaded load={load}>{null}</Loaded>
        )}
      </BlankPage>
      {isAnyOffered && <ConnectRow tariffs={known} offset={offset} onConnect={connect} />}
    </View>
  );
}

/** Compares the tariffs. A tariff is connected by the money on the account, so its button leads to the top-up. */
export const ProfileTariffsScreen = connectFunctionalComponent(Tariffs, options);
