import type { Ref } from 'react';
import { TextInput, View, type TextInputProps } from 'react-native';

import { MAX_FONT_SCALE, Text } from '#/components/text/Text/Text';

import { valueStyleBuilder } from './styles';

type ValueFieldProps = Omit<TextInputProps, 'style'> & {
  ref: Ref<TextInput>;
  value: string;
  bold?: boolean;
  centered?: boolean;
  /** Leaves no more height than a resting label has under it. */
  collapsed: boolean;
  /** Makes the field as wide as its text. */
  hugging?: boolean;
};

/** The platform's own field. */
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
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        {...field}
        editable={editable}
        focusable={editable}
        placeholder={collapsed ? undefined : placeholder}
        placeholderTextColor={styles.placeholder.color}
        style={[style, hugging && styles.overMeasure]}
      />
    </View>
  );
}
