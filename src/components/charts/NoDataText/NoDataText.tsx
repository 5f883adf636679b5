import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
} from '#/theme';

const styleBuilder = createStyleBuilder({
  room: { padding: 15 },
  texts: { gap: 10 },
  text: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});

/** Stands in the place of a chart that has too few points. With `short`, it gives no advice. */
export function NoDataText({ noPadding, short }: { noPadding?: boolean; short?: boolean }) {
  const styles = styleBuilder.use();
  return (
    <View style={[styles.texts, !noPadding && styles.room]}>
      <Text style={styles.text}>Недостаточно данных для отображения :(</Text>
      {!short && (
        <Text style={styles.text}>
          Пополните счет и начните инвестировать с помощью автоинвеста или вручную. Данные появятся
          в скором времени.
        </Text>
      )}
    </View>
  );
}
