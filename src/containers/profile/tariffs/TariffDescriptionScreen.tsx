import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { Link } from '#/components/text/Link/Link';
import type { ScreenProps } from '#/navigation/navigate';
import { accountHandler, infoHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { sbpPaymentFormHandler } from '#/state/payment';
import { profileTariffsHandler } from '#/state/profile';
import { formatDate } from '#/utils/format';

import { getPremiumTopUp, openTopUp } from './connectTariff';
import { TariffFeature } from './TariffFeature';
import { TariffHeader } from './TariffHeader';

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

function TariffDescription({
  route,
  account,
  tariffs,
  accountInfo,
  load,
  formChangeField,
}: ScreenProps<'tariff-description'> & BoundProps<typeof options>) {
  const { tariff } = route.params;
  const shown = tariffs?.find(({ type }) => type === tariff);
  const isCurrent = accountInfo?.account_type === tariff;

  function connect() {
    const amount = getPremiumTopUp(tariffs, account);
    if (amount !== undefined) {
      formChangeField('amount', amount);
    }
    openTopUp(account);
  }

  return (
    <BlankPage white header={<TariffHeader tariff={tariff} isCurrent={isCurrent} />}>
      <Loaded load={load}>
        {shown && (
          <>
            {shown.features.map((feature, index) => (
              // oxlint-disable-next-line react/no-array-index-key -- two features may have the same title
              <TariffFeature key={index} {...feature} />
            ))}
            {Boolean(shown.rules_url) && (
              <Block>
                <Link href={shown.rules_url ?? undefined}>Полные условия тарифа</Link>
              </Block>
            )}
            <Block noDelimiter>
              <Button
                text={
                  isCurrent
                    ? `Подключено ${formatDate(accountInfo.account_type_date)}`
                    : 'Подключить'
                }
                disabled={isCurrent || shown.allow_activate === false}
                onClick={connect}
              />
            </Block>
          </>
        )}
      </Loaded>
    </BlankPage>
  );
}

/** Describes one tariff, which the investor can connect here by topping up. */
export const TariffDescriptionScreen = connectFunctionalComponent(TariffDescription, options);
