/*
 * Draws a card with a title, an optional description and a checkbox, and reports its `value` when
 * pressed. It keeps no choice of its own: the owner learns of a press through `onChange` and
 * passes the result back as `selected`. Screen readers hear a radio button from the `Pressable`,
 * since `Checkbox` only draws.
 */
import { Pressable, View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { Text } from '#/components/text/Text/Text';

import { Checkbox } from '../Checkbox/Checkbox';

import { styleBuilder } from './styles';

export type BlockSelectionButtonProps<Value> = {
  title?: string;
  /** A text in HTML, shown below the title. */
  description?: string;
  /**
   * Goes to `onChange` as it is; the card neither shows nor compares it.
   */
  value: Value;
  onChange?: (value: Value) => unknown;
  selected?: boolean;
  /** Shows a spinner in place of the checkbox, while the choice is being saved. */
  loading?: boolean;
  /**
   * Blocks presses and fades the checkbox. `loading` only swaps the checkbox for a spinner.
   */
  disabled?: boolean;
  testID?: string;
};

/** A card that can be chosen among several ones. */
export function BlockSelectionButton<Value>({
  title,
  description,
  value,
  onChange,
  selected = false,
  loading = false,
  disabled,
  testID,
}: BlockSelectionButtonProps<Value>) {
  const styles = styleBuilder.use();
  return (
    <Pressable
      style={styles.card}
      onPress={() => onChange?.(value)}
      disabled={disabled}
      accessibilityRole="radio"
      aria-checked={selected}
      testID={testID}
    >
      {({ pressed }) => (
        <>
          {pressed && <View style={styles.pressed} />}
          <View style={styles.header}>
            <Text style={styles.title}>{title}</Text>
            {loading ? (
              <ThemedActivityIndicator size="small" />
            ) : (
              <Checkbox checked={selected} disabled={disabled} />
            )}
          </View>
          {description ? <HtmlMarkup html={description} textStyle={styles.description} /> : null}
        </>
      )}
    </Pressable>
  );
}
