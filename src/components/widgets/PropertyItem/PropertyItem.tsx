import { View } from 'react-native';

import { ValueSpinner } from '#/components/buttons/ValueSpinner/ValueSpinner';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export type PropertyItemProps = {
  title?: string;
  /** A spinner is shown until there is a value. */
  value?: string | null;
  /** Puts the title above the value. */
  inverted?: boolean;
  align?: 'left' | 'center' | 'right';
  type?: 'default' | 'success' | 'danger';
  boldValue?: boolean;
  outline?: boolean;
  filled?: boolean;
};

/** A tile with one large figure and its title. */
export function PropertyItem({
  title,
  value,
  inverted,
  align = 'center',
  type = 'default',
  boldValue,
  outline,
  filled,
}: PropertyItemProps) {
  const styles = styleBuilder.use();
  const alignment = styles[`text__${align}`];
  const caption = (
    <Text
      style={[
        styles.title,
        inverted ? styles.title__above : styles.title__below,
        filled && styles.title__filled,
        alignment,
      ]}
    >
      {title}
    </Text>
  );
  return (
    <View
      style={[styles.tile, outline && styles.tile__outline, filled && styles.tile__filled]}
      accessible
    >
      {inverted && caption}
      {value ? (
        <Text
          style={[
            styles.value,
            styles[`value__${type}`],
            boldValue && styles.value__bold,
            alignment,
          ]}
          allowFontScaling={false}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.5}
        >
          {value}
        </Text>
      ) : (
        <ValueSpinner />
      )}
      {!inverted && caption}
    </View>
  );
}
