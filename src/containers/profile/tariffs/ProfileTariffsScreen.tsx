import { useMemo, useState } from 'react';
import { Animated, View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { connectFunctionalComponent, type BoundProps } from '#/state/framework';
import { COLOR_OFF_WHITE__THEMED, common } from '#/theme';

import { ConnectRow } from './ConnectRow';
import { getPremiumTopUp, openTopUp, PREMIUM, tariffOptions } from './connectTariff';
import { buildTariffsTableConfiguration } from './tableRows';
import { TARIFF_CONFIGURATION_MAP } from './tariffConfiguration';
import { TariffsTable } from './TariffsTable';

function Tariffs({
  account,
  tariffs,
  accountInfo,
  load,
  formChangeField,
}: BoundProps<typeof tariffOptions>) {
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
export const ProfileTariffsScreen = connectFunctionalComponent(Tariffs, tariffOptions);
