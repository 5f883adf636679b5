import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { FONT_SIZE_NORMAL } from '#/theme';

import { AROUND_LABEL, styleBuilder } from './styles';

export type InputRowProps = {
  /** A text, which may contain links. */
  label?: ReactNode;
  /** An explanation that opens when the label is tapped. */
  hint?: string;
  bold?: boolean;
  /** Dims the label only. The control has to be disabled separately. */
  disabled?: boolean;
  loading?: boolean;
  useDelimiter?: boolean;
  noPadding?: boolean;
  /** The control at the right. */
  children?: ReactNode;
};

/** A row with a label at the left and a control, such as a switch, at the right. */
export function InputRow({
  label,
  hint,
  bold,
  disabled,
  loading,
  useDelimiter,
  noPadding,
  children,
}: InputRowProps) {
  const styles = styleBuilder.use();
  const fontSize = useFittingSize(typeof label === 'string' ? longestWord(label) : '', {
    width: useWindowDimensions().width - AROUND_LABEL,
    fontSize: FONT_SIZE_NORMAL,
  });
  const text = (
    <Text
      style={[
        styles.label,
        { fontSize },
        bold && styles.label__bold,
        disabled && styles.label__disabled,
      ]}
      aria-disabled={disabled || undefined}
    >
      {label}
    </Text>
  );
  return (
    <View
      style={[
        styles.row,
        noPadding && styles.row__noPadding,
        useDelimiter && styles.row__delimiter,
      ]}
    >
      <View style={styles.labelArea}>{hint ? <Tooltip title={hint}>{text}</Tooltip> : text}</View>
      <View style={styles.control}>
        {loading && <ThemedActivityIndicator size="small" />}
        {children}
      </View>
    </View>
  );
}
