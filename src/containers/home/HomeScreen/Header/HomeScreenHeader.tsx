import { View } from 'react-native';

import { useFontScale } from '#/components/text/Text/fitting';
import { GlobalSearch } from '#/containers/home/GlobalSearch/GlobalSearch';

import { StoriesPreview } from '../Stories/StoriesPreview';

import { AccountTypeLine } from './AccountTypeLine';
import { MARGIN_TOP, NAME_HEIGHT } from './accountTypeLineStyles';
import { AssetsBox } from './AssetsBox';
import { CurrencyLine } from './CurrencyLine';
import { HeaderButtons } from './HeaderButtons';
import { MoneyButtons } from './MoneyButtons';
import { styleBuilder } from './styles';

/**
 * The upper part of the home screen: the investor's money, and the buttons for topping up and withdrawing. Each part
 * takes its own data from the store. Otherwise every answer would redraw all of them, and the balance would come later.
 */
export function HomeScreenHeader() {
  const styles = styleBuilder.use();
  const fontScale = useFontScale();
  return (
    <View style={styles.header}>
      <View style={styles.top}>
        <GlobalSearch />
        <HeaderButtons />
      </View>
      <StoriesPreview />
      {/* The row keeps its height while it is empty, so that nothing moves when the tariff arrives. */}
      <View style={{ minHeight: MARGIN_TOP + NAME_HEIGHT * fontScale }}>
        <AccountTypeLine />
      </View>
      <View style={styles.card}>
        <CurrencyLine />
        <AssetsBox />
        <MoneyButtons />
      </View>
    </View>
  );
}
