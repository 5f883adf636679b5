import { useWindowDimensions, View } from 'react-native';

import { CurrencySwitcher } from '#/components/buttons/CurrencySwitcher/CurrencySwitcher';
import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { getCurrentCurrencyType, setCurrentCurrencyType } from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AROUND_TITLE, styleBuilder, TITLE_SIZE } from './styles';

const options = {
  selectors: { currency: getCurrentCurrencyType },
  dispatch: { setCurrentCurrencyType },
} satisfies ConnectOptions;

function Line(props: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  // On a small screen the title takes two lines. Its letters shrink until the first word fits into one line.
  const width = useWindowDimensions().width - AROUND_TITLE;
  const fontSize = useFittingSize('Инвестиционный', { width, fontSize: TITLE_SIZE });
  return (
    <View style={styles.currency}>
      <Text style={[styles.currency_title, { fontSize }]}>{'Инвестиционный счет\u00A0в'}</Text>
      <CurrencySwitcher currency={props.currency} onChange={props.setCurrentCurrencyType} />
    </View>
  );
}

/** The title of the investor's money, and the choice of the currency in which it is shown. */
export const CurrencyLine = connectFunctionalComponent(Line, options);
