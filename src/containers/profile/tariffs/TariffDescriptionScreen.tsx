import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { Link } from '#/components/text/Link/Link';
import type { ScreenProps } from '#/routing/navigate';
import { connectFunctionalComponent, type BoundProps } from '#/state/framework';
import { formatDate } from '#/utils/format';

import { getPremiumTopUp, openTopUp, tariffOptions } from './connectTariff';
import { TariffFeature } from './TariffFeature';
import { TariffHeader } from './TariffHeader';

function TariffDescription({
  route,
  account,
  tariffs,
  accountInfo,
  load,
  formChangeField,
}: ScreenProps<'tariff-description'> & BoundProps<typeof tariffOptions>) {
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
export const TariffDescriptionScreen = connectFunctionalComponent(TariffDescription, tariffOptions);
