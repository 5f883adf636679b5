import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { AccountType, getAccountTypeName } from '#/state/account/enums';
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

/** The name of the investor's tariff between two lines. Draws nothing until the tariff is known. */
export function AccountTypeLine({ accountType = 0 }: { accountType?: number }) {
  const { choose } = useThemeContext();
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
