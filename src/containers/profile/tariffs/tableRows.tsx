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

export function TextCell({ text, description }: { text: string; description?: string | null }) {
  const styles = styleBuilder.use();
  return (
    <>
      <Text style={styles.value} numberOfLines={2}>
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

/** The content of a tariff's cell. */
export function renderRowTariffCell({ type, read }: TariffRow, tariff: ProfileTariff) {
  const { value, description } = read(tariff);
  if (type === ProfileTariffFeatureType.CHECK) {
    return isIncluded(value) ? <TariffIncludeIcon /> : <TariffNotIncludeIcon />;
  }
  const isBlank = type === ProfileTariffFeatureType.TEXT && value === undefined;
  return (
    <TextCell
      text={isBlank ? '' : getFormattedTariffFeatureValue(type, value)}
      description={description}
    />
  );
}
