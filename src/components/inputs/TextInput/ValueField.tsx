import type { Ref } from 'react';
import { TextInput, View, type TextInputProps } from 'react-native';

import { MAX_FONT_SCALE, Text } from '#/components/text/Text/Text';
import { enlarge } from '#/platform/textScale';

import { valueStyleBuilder } from './styles';

type ValueFieldProps = Omit<TextInputProps, 'style'> & {
  ref: Ref<TextInput>;
  value: string;
  bold?: boolean;
  centered?: boolean;
  /** Makes the field so low that the label has room to stand in its place. */
  collapsed: boolean;
  /** Makes the field as wide as its text. */
  hugging?: boolean;
};

/** The phone's own text field, in the styles of the app. */
export function ValueField({
  bold,
  centered,
  collapsed,
  hugging,
  editable,
  placeholder,
  ...field
}: ValueFieldProps) {
  const styles = valueStyleBuilder.use();
  const style = [
    styles.value,
    bold && styles.value__bold,
    !editable && styles.value__disabled,
    centered && styles.value__centered,
    collapsed && styles.value__collapsed,
  ];
  return (
    <View style={[hugging ? styles.hugging : styles.wide, !editable && styles.untouchable]}>
      {hugging && (
        <Text aria-hidden numberOfLines={1} style={[style, styles.measure]}>
          {field.value || placeholder}
        </Text>
      )}
      <TextInput
        {...enlarge({
          maxFontSizeMultiplier: MAX_FONT_SCALE,
          ...field,
          style: [style, hugging && styles.overMeasure],
        })}
        editable={editable}
        focusable={editable}
        placeholder={collapsed ? undefined : placeholder}
        placeholderTextColor={styles.placeholder.color}
      />
    </View>
  );
}
