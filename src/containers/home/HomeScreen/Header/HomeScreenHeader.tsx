import { useWindowDimensions, View } from 'react-native';

import { CurrencySwitcher } from '#/components/buttons/CurrencySwitcher/CurrencySwitcher';
import { useFittingSize, useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { GlobalSearch } from '#/containers/home/GlobalSearch/GlobalSearch';
import { accountFeaturesHandler, accountHandler, infoHandler } from '#/state/account';
import { AccountFeaturesType } from '#/state/account/enums';
import { getCurrentCurrencyType, setCurrentCurrencyType } from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { publicStatisticsHandler } from '#/state/statistics';

import { StoriesPreview } from '../Stories/StoriesPreview';

import { AccountTypeLine } from './AccountTypeLine';
import { MARGIN_TOP, NAME_HEIGHT } from './accountTypeLineStyles';
import { AssetsBox } from './AssetsBox';
import { HeaderButtons } from './HeaderButtons';
import { MoneyButtons } from './MoneyButtons';
import { AROUND_TITLE, styleBuilder, TITLE_SIZE } from './styles';

const options = {
  selectors: {
    info: infoHandler.selector,
    account: accountHandler.selector,
    currency: getCurrentCurrencyType,
    statistics: publicStatisticsHandler.selector,
    features: accountFeaturesHandler.selector,
  },
  dispatch: { setCurrentCurrencyType },
  fetch: { infoHandler, accountHandler, publicStatisticsHandler, accountFeaturesHandler },
} satisfies ConnectOptions;

function Header(props: BoundProps<typeof options>) {
  const { info, account, currency, statistics } = props;
  const styles = styleBuilder.use();
  const fontScale = useFontScale();
  const has = (feature: AccountFeaturesType) =>
    props.features?.features?.includes(feature) ?? false;
  return (
    <View style={styles.header}>
      <View style={styles.top}>
        <GlobalSearch />
        <HeaderButtons hasBonuses={has(AccountFeaturesType.BONUS_MENU)} />
      </View>
      <StoriesPreview />
      {/* The row keeps its height while it is empty, so that nothing moves when the tariff arrives. */}
      <View style={{ minHeight: MARGIN_TOP + NAME_HEIGHT * fontScale }}>
        <AccountTypeLine accountType={info?.account_type} />
      </View>
      <View style={styles.card}>
        <View style={styles.currency}>
          <CardTitle />
          <CurrencySwitcher currency={currency} onChange={props.setCurrentCurrencyType} />
        </View>
        <AssetsBox
          waitingRate={
            has(AccountFeaturesType.HOME_WAITINGS_INTEREST_RATE)
              ? { value: statistics?.waitings_interest_rate }
              : undefined
          }
        />
        <MoneyButtons
          account={account}
          isAccountLoading={props.fetch_accountHandler_state === 'fetching'}
          accountType={info?.account_type}
        />
      </View>
    </View>
  );
}

/** On a small screen the title takes two lines. Its letters shrink until the first word fits into one line. */
function CardTitle() {
  const styles = styleBuilder.use();
  const width = useWindowDimensions().width - AROUND_TITLE;
  const fontSize = useFittingSize('Инвестиционный', { width, fontSize: TITLE_SIZE });
  return <Text style={[styles.currency_title, { fontSize }]}>{'Инвестиционный счет\u00A0в'}</Text>;
}

/** The upper part of the home screen: the investor's money, and the buttons for topping up and withdrawing. */
export const HomeScreenHeader = connectFunctionalComponent(Header, options);
