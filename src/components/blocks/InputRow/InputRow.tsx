import type { ReactNode } from 'react';
import { View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export type InputRowProps = {
  /** A text, in which links may stand. */
  label?: ReactNode;
  bold?: boolean;
  /** Dims the label; the control has a state of its own. */
  disabled?: boolean;
  loading?: boolean;
  useDelimiter?: boolean;
  noPadding?: boolean;
  /** The control. */
  children?: ReactNode;
};

/** What a control is for, and the control at the right. */
export function InputRow({
  label,
  bold,
  disabled,
  loading,
  useDelimiter,
  noPadding,
  children,
}: InputRowProps) {
  const styles = styleBuilder.use();
  return (
    <View
      style={[
        styles.row,
        noPadding && styles.row__noPadding,
        useDelimiter && styles.row__delimiter,
      ]}
    >
      <View style={styles.labelArea}>
        <Text
          style={[styles.label, bold && styles.label__bold, disabled && styles.label__disabled]}
        >
          {label}
        </Text>
      </View>
      <View style={styles.control}>
        {loading && <ThemedActivityIndicator size="small" />}
        {children}
      </View>
    </View>
  );
}
