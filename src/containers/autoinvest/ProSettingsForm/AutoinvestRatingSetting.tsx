import { memo } from 'react';
import { Pressable, View } from 'react-native';

import type { AutoInvestRatingLimit } from '#/api/autoinvest';
import { Text } from '#/components/text/Text/Text';
import { IS_THIN_SCREEN } from '#/theme';
import { RATINGS_MAP } from '#/utils/ratings';

import { cellsOf } from './ratingLimits';
import { rowStyleBuilder } from './styles';

const TITLES = IS_THIN_SCREEN
  ? ['Относит. максимум', 'Абсолют. максимум', 'Ставка', 'Макс. срочность']
  : ['Относительный максимум', 'Абсолютный максимум', 'Ставка', 'Максимальная срочность'];

/** How much the texts of a row may grow with the phone's setting. Five columns have no room for more. */
const LARGEST = 1.2;

/** The place of the interest rates among the columns behind the rating. */
const RATE = 2;

type HeaderProps = { disableRatingColumn?: boolean; disableInterestRateColumn?: boolean };

/** The titles above the limits for ratings. */
export function AutoinvestRatingSettingHeader({
  disableRatingColumn,
  disableInterestRateColumn,
}: HeaderProps) {
  const styles = rowStyleBuilder.use();
  return (
    <View style={styles.header}>
      {!disableRatingColumn && (
        <Text maxFontSizeMultiplier={1} style={styles.title__rating}>
          Рейтинг
        </Text>
      )}
      {TITLES.map(
        (title, index) =>
          !(disableInterestRateColumn && index === RATE) && (
            <Text
              key={title}
              maxFontSizeMultiplier={1}
              style={index === RATE ? styles.title__rate : styles.title}
            >
              {title}
            </Text>
          ),
      )}
    </View>
  );
}

type Props = {
  index: number;
  item: AutoInvestRatingLimit;
  onOpen: (index: number) => void;
};

/** The limits for the loans of one rating. A tap opens the window in which they can be changed. */
export const AutoinvestRatingSetting = memo(function AutoinvestRatingSetting({
  index,
  item,
  onOpen,
}: Props) {
  const styles = rowStyleBuilder.use();
  const cells = cellsOf(item);
  const named = TITLES.flatMap((title, column) =>
    cells[column] ? `${title}: ${cells[column]}` : [],
  );
  return (
    <Pressable
      style={styles.row}
      onPress={() => onOpen(index)}
      accessibilityRole="button"
      accessibilityLabel={[`Рейтинг ${RATINGS_MAP[item.rating]}`, ...named].join(', ')}
    >
      <Text style={styles.rating} maxFontSizeMultiplier={LARGEST}>
        {RATINGS_MAP[item.rating]}
      </Text>
      {cells.map((text, column) => (
        <Text
          // eslint-disable-next-line react/no-array-index-key -- the columns never change
          key={column}
          style={column === RATE ? styles.cell__rate : styles.cell}
          numberOfLines={1}
          adjustsFontSizeToFit
          maxFontSizeMultiplier={LARGEST}
        >
          {text}
        </Text>
      ))}
    </Pressable>
  );
});
