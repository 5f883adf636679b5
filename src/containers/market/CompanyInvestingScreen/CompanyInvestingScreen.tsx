import { useEffect, useEffectEvent } from 'react';
import { Image, View } from 'react-native';

import type { CompanyInfo } from '#/api/marketCompany';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import { navigateBack, type ScreenProps } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import {
  asUnasked,
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { investHandler, reqInfoHandler } from '#/state/requests';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { formatAmountText } from '#/utils/format';
import { useEver } from '#/utils/useEver';

import { Consent } from './Consent';
import { styleBuilder } from './styles';

type Screen = ScreenProps<'company-investing'>;

const options = {
  selectors: { accountData: accountHandler.selector },
  dispatch: { loadAccount: () => asUnasked(accountHandler.fetchUpdate()) },
  fetch: { account: accountHandler },
  collections: {
    info: setupCollection(reqInfoHandler, ({ route }: Screen) =>
      route.params.loan_id > 0 ? route.params.loan_id : undefined,
    ),
  },
  form: investHandler,
  formItem: ({ route }: Screen) => route.params.loan_id,
} satisfies ConnectOptions;

type Props = Screen & BoundProps<typeof options>;

const nameOf = (info: Partial<CompanyInfo> = {}) => getLoanTitle(info) ?? '';

function Company({ info, id }: { info?: CompanyInfo; id: number }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.company}>
      <Image source={useLoanLogo(info)} style={styles.logo} />
      <View style={styles.names}>
        <Text style={styles.name}>{nameOf(info)}</Text>
        <Text style={styles.isin}>{info?.loan_isin || `#${id}`}</Text>
      </View>
    </View>
  );
}

/** The width of a tile in which the longest word of its title isn't broken. */
const TILE_WIDTH = 138;

/** Turns a missing figure into NaN, which is shown as "-". `Number(null)` would be 0. */
const figure = (value: number | string | null | undefined) => Number(value ?? NaN);

/** What the loan still needs, and what the investor can spend. */
function Sums({ info, accountData }: Pick<Props, 'info' | 'accountData'>) {
  const styles = styleBuilder.use();
  const minWidth = TILE_WIDTH * useFontScale();
  const { amount, collected_percentage } = info ?? {};
  const { free, safe } = accountData?.balance ?? {};
  const tiles = {
    'Доступно для инвестирования': figure(amount) * (1 - figure(collected_percentage) * 0.01),
    Свободно: figure(free) - figure(safe),
  };
  return (
    <View style={styles.tiles}>
      {Object.entries(tiles).map(([title, sum]) => (
        <View key={title} style={[styles.tile, { minWidth }]}>
          <PropertyItem outline title={title} value={formatAmountText(sum)} />
        </View>
      ))}
    </View>
  );
}

function Investing(props: Props) {
  const { route, info, accountData, load, loadAccount } = props;
  const { field, handleSubmit, formBusy, invalid, pristine, formAlert } = props;
  const styles = styleBuilder.use();
  const { loan_id } = route.params;
  const submit = handleSubmit(investHandler.dispatchExt((values) => ({ id: loan_id, values })));
  // Money may have arrived since the app last asked.
  const open = useEffectEvent(() => loadAccount());
  useEffect(() => open(), []);
  const isShown = useEver(load.state === 'loaded' || load.state === 'failed');
  return (
    <BlankPage
      white
      header={<PageHeader title={`Выдача займа ${nameOf(info)}`.trim()} allowBackNavigation />}
    >
      {isShown ? (
        <View style={styles.content}>
          <Company info={info} id={loan_id} />
          <Sums info={info} accountData={accountData} />
          {load.state === 'failed' && <LoadFailure onRetry={load.reload} />}
          <TextInputField
            name={field('amount')}
            label="Сумма"
            keyboardType="decimal-pad"
            {...FieldAmountValueConverter}
          />
          <Consent name={field('agree')} qualification={accountData?.status?.qualification} />
          <FormAlert error={formAlert} />
          <ButtonsList wide narrow>
            <Button type="secondary" text="Отмена" onClick={() => navigateBack()} />
            <Button
              text="Подтвердить"
              loading={formBusy}
              disabled={invalid || pristine}
              onClick={submit}
            />
          </ButtonsList>
        </View>
      ) : (
        <ContentLoader />
      )}
    </BlankPage>
  );
}

const InvestingForm = connectFunctionalComponent(Investing, options);

/** Invests in a loan. Each loan gets a screen of its own: what was typed for another one must not be sent. */
export const CompanyInvestingScreen = (screen: Screen) => (
  <InvestingForm key={screen.route.params.loan_id} {...screen} />
);
