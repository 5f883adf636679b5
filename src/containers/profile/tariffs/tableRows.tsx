import { View } from 'react-native';

import {
  ProfileTariffFeatureType,
  type ProfileTariff,
  type ProfileTariffFeature,
} from '#/api/profile';
import { TariffIncludeIcon, TariffNotIncludeIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';

import { getFormattedTariffFeatureValue, isIncluded } from './featureValues';
import { styleBuilder } from './styles';

export type TariffRow = Pick<ProfileTariffFeature, 'type' | 'title'> & {
  /** The row's number. The first row of the table has the tariffs' names. */
  number: number;
  /** Reads what a tariff offers in this row. */
  read(
    tariff: ProfileTariff,
  ): Pick<ProfileTariffFeature, 'value'> & { description?: string | null };
};

/**
 * Makes the rows of the table from the features of the first tariff. All tariffs list them in the same order, and a
 * title may differ, so the cells are found by their position.
 */
export function buildTariffsTableConfiguration(
  tariffs?: readonly ProfileTariff[] | null,
): TariffRow[] | null {
  const [first] = tariffs ?? [];
  return first
    ? first.features.map(({ type, title }, index) => ({
        type,
        title,
        number: index + 1,
        read({ features }) {
          const { value, value_description: description } = features[index] ?? {};
          return { value, description };
        },
      }))
    : null;
}

type TextCellProps = { title: string; text: string; description?: string | null };

function TextCell({ title, text, description }: TextCellProps) {
  const styles = styleBuilder.use();
  return (
    <>
      <Text style={styles.value} numberOfLines={2} accessibilityLabel={text && `${title}: ${text}`}>
        {text}
      </Text>
      {Boolean(description) && (
        <Text style={styles.value_description} numberOfLines={2}>
          {description}
        </Text>
      )}
    </>
  );
}

/** The content of a tariff's cell. Screen readers also say its row, because the titles stand in a column of their own. */
export function renderRowTariffCell({ type, title, read }: TariffRow, tariff: ProfileTariff) {
  const { value, description } = read(tariff);
  if (type === ProfileTariffFeatureType.CHECK) {
    const has = isIncluded(value);
    return (
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={`${title}: ${has ? 'есть' : 'нет'}`}
      >
        {has ? <TariffIncludeIcon /> : <TariffNotIncludeIcon />}
      </View>
    );
  }
  const isBlank = type === ProfileTariffFeatureType.TEXT && value === undefined;
  return (
    <TextCell
      title={title}
      text={isBlank ? '' : getFormattedTariffFeatureValue(type, value)}
      description={description}
    />
  );
}
