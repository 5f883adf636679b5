import { memo } from 'react';
import { Pressable, View } from 'react-native';

import type { AutoInvestRatingLimit } from '#/api/autoinvest';
import { Text } from '#/components/text/Text/Text';
import { numWordForm } from '#/utils/format/words';
import { RATINGS_MAP } from '#/utils/ratings';

import { cellsOf } from './ratingLimits';
import { rowStyleBuilder } from './styles';

/** The columns behind the rating, by what stands above them. The second name is for screen readers. */
const COLUMNS = [
  // On no phone has a column the room for "Относительный", "Абсолютный" or "Максимальная".
  ['Относит. максимум', 'Относительный максимум'],
  ['Абсолют. максимум', 'Абсолютный максимум'],
  ['Ставка', 'Ставка'],
  ['Макс. срочность', 'Максимальная срочность'],
] as const;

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
      {COLUMNS.map(
        ([title, name], index) =>
          !(disableInterestRateColumn && index === RATE) && (
            <Text
              key={title}
              maxFontSizeMultiplier={1}
              style={index === RATE ? styles.title__rate : styles.title}
              accessibilityLabel={name}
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
  const spoken = cellsOf(item, (months) => numWordForm(months, 'month'));
  const named = COLUMNS.flatMap(([, name], column) =>
    spoken[column] ? `${name}: ${spoken[column]}` : [],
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
