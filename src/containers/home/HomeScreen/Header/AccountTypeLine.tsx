import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { infoHandler } from '#/state/account';
import { AccountType, getAccountTypeName } from '#/state/account/enums';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  COLOR_GRADIENT_PREMIUM__THEMED,
  COLOR_GRADIENT_REVERT_PREMIUM__THEMED,
  COLOR_GRADIENT_REVERT_STANDARD__THEMED,
  COLOR_GRADIENT_REVERT_ULTRA__THEMED,
  COLOR_GRADIENT_STANDARD__THEMED,
  COLOR_GRADIENT_ULTRA__THEMED,
  COLOR_PREMIUM__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_ULTRA__THEMED,
  useThemeContext,
  type ColorGradient,
  type ThemedStyleValue,
} from '#/theme';

import { styles } from './accountTypeLineStyles';

type Line = ThemedStyleValue<ColorGradient>;

/** Colours for each tariff: of its name, of the line to the left, and of the line to the right. */
const COLORS: Readonly<Record<number, readonly [ThemedStyleValue<string>, Line, Line]>> = {
  [AccountType.Regular]: [
    COLOR_PRIMARY__THEMED,
    COLOR_GRADIENT_STANDARD__THEMED,
    COLOR_GRADIENT_REVERT_STANDARD__THEMED,
  ],
  [AccountType.Premium]: [
    COLOR_PREMIUM__THEMED,
    COLOR_GRADIENT_PREMIUM__THEMED,
    COLOR_GRADIENT_REVERT_PREMIUM__THEMED,
  ],
  [AccountType.Ultra]: [
    COLOR_ULTRA__THEMED,
    COLOR_GRADIENT_ULTRA__THEMED,
    COLOR_GRADIENT_REVERT_ULTRA__THEMED,
  ],
};

const options = {
  selectors: { info: infoHandler.selector },
  fetch: { infoHandler },
} satisfies ConnectOptions;

function TypeLine({ info }: BoundProps<typeof options>) {
  const { choose } = useThemeContext();
  const accountType = info?.account_type ?? 0;
  const colors = COLORS[accountType];
  const name = getAccountTypeName(accountType);
  if (!colors || !name) {
    return null;
  }
  const [color, left, right] = choose(colors);
  return (
    <View style={styles.row}>
      <LinearGradient {...left} style={styles.line} />
      <Text style={[styles.name, { color }]}>{name.toUpperCase()}</Text>
      <LinearGradient {...right} style={styles.line} />
    </View>
  );
}

/** The name of the investor's tariff between two lines. Draws nothing until the tariff is known. */
export const AccountTypeLine = connectFunctionalComponent(TypeLine, options);
