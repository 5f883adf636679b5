import { useRef, useState } from 'react';
import { Pressable, TextInput, View } from 'react-native';

import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { KEEP_FOCUS } from '#/platform/keepFocus';

import { CodeSlot } from './CodeSlot';
import { styleBuilder } from './styles';
import { useKeyboardCall } from './useKeyboardCall';

export type CodeInputProps = {
  /** How many characters the code has. */
  size: number;
  value?: unknown;
  onChange?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  hasError?: boolean;
  error?: string;
};

/** Shows each character of a code in a slot of its own; the phone offers to fill in the code of an SMS. */
export function CodeInput({
  size,
  value,
  onChange,
  onFocus,
  onBlur,
  hasError,
  error,
}: CodeInputProps) {
  const styles = styleBuilder.use();
  const field = useRef<TextInput>(null);
  const [focused, setFocused] = useState(false);
  const callKeyboard = useKeyboardCall(field);

  const cut = (text: unknown) => (typeof text === 'string' ? text.trim().slice(0, size) : '');
  const shown = cut(value);
  const next = Math.min(shown.length, size - 1);
  const status = hasError || error ? 'error' : 'default';
  return (
    // Screen readers find only the text field, not the area around it.
    <Pressable {...KEEP_FOCUS} accessible={false} onPress={callKeyboard}>
      <View style={styles.slots} aria-hidden>
        {Array.from({ length: size }, (_, index) => (
          <CodeSlot
            key={index}
            value={shown[index]}
            active={focused && index === next}
            status={status}
          />
        ))}
      </View>
      <TextInput
        ref={field}
        style={styles.hiddenField}
        value={shown}
        onChangeText={(text) => onChange?.(cut(text))}
        onFocus={() => {
          setFocused(true);
          onFocus?.();
        }}
        onBlur={() => {
          setFocused(false);
          onBlur?.();
        }}
        keyboardType="number-pad"
        returnKeyType="done"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        accessibilityLabel="Код подтверждения"
      />
    </Pressable>
  );
}

export const CodeInputField = connectToField(CodeInput);
