import { View, type ViewStyle } from 'react-native';

import { ProfileTariffFeatureType, type ProfileTariffFeature } from '#/api/profile';
import { Block } from '#/components/blocks/Block/Block';
import { draw, line } from '#/components/icons/Icons/drawing';
import { Text } from '#/components/text/Text/Text';
import { COLOR_ERROR, COLOR_SUCCESS } from '#/theme';

import { styleBuilder } from './descriptionStyles';
import { getFormattedTariffFeatureValue, isIncluded } from './featureValues';

export const iconInclude = (style: ViewStyle) =>
  draw(
    { grid: [14, 10], shapes: [line('M1 5.25 4.75 9 13 1', 1.3)] },
    { width: 14, height: 10, color: COLOR_SUCCESS, style: [style] },
  );

export const iconNone = (style: ViewStyle) =>
  draw(
    { grid: [10, 10], shapes: [line('M1 1l8 8M9 1l-8 8', 1.5)] },
    { width: 10, height: 10, color: COLOR_ERROR, style: [{ opacity: 0.7, ...style }] },
  );

/** One feature of a tariff. */
export function TariffFeature({
  type,
  title,
  value,
  value_description: description,
}: ProfileTariffFeature) {
  const styles = styleBuilder.use();
  const isCheck = type === ProfileTariffFeatureType.CHECK;
  const has = isIncluded(value);
  return (
    <Block noMargin>
      <View style={styles.feature}>
        <Text style={styles.title}>{title}</Text>
        {isCheck && (
          <View
            style={styles.mark}
            accessible
            accessibilityRole="image"
            accessibilityLabel={has ? 'Есть' : 'Нет'}
          >
            {has ? iconInclude({}) : iconNone({})}
          </View>
        )}
      </View>
      {!isCheck && <Text style={styles.value}>{getFormattedTariffFeatureValue(type, value)}</Text>}
      {Boolean(description) && <Text style={styles.description}>{description}</Text>}
    </Block>
  );
}
