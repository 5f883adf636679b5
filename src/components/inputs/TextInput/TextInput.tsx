import { useCallback, useId, useRef, useState, type ReactElement, type ReactNode } from 'react';
import {
  View,
  type TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
} from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { callKeyboard } from '#/platform/callKeyboard';
import { os } from '#/platform/os';
import { useAnnouncement } from '#/utils/useAnnouncement';
import { isEmptyValue } from '#/utils/validators';

import { connectToField } from '../connectToField/connectToField';

import { BaseInputContainer } from './BaseInputContainer';
import { InputLabel } from './InputLabel';
import { styleBuilder } from './styles';
import { useCaret } from './useCaret';
import { ValueField } from './ValueField';

export type TextInputProps = Omit<
  NativeTextInputProps,
  | 'value'
  | 'onChange'
  | 'onChangeText'
  | 'onFocus'
  | 'onBlur'
  | 'onPress'
  | 'editable'
  | 'placeholderTextColor'
  | 'selection'
  | 'style'
> & {
  value?: unknown;
  /** Gets what was typed after `normalize` and `parse`, in this order. */
  onChange?(value: unknown): void;
  /** Turns the value into the text to show. */
  format?(value: unknown): unknown;
  normalize?(text: unknown): unknown;
  parse?(text: unknown): unknown;
  label?: string;
  /** Shown below the box, unless `touched` is false because nobody has been in the field yet. */
  error?: string;
  touched?: boolean;
  disabled?: boolean;
  white?: boolean;
  centered?: boolean;
  boldValue?: boolean;
  /** The unit, such as "₽". */
  postfix?: string;
  /** Puts the unit right after the text, not at the box's right. */
  inlinePostfix?: boolean;
  left?: ReactNode;
  right?: ReactNode;
  footer?: ReactNode;
  onFocus?(): void;
  onBlur?(): void;
  /** Called for every press on the box, even while the input is disabled. */
  onPressed?(disabled: boolean): void;
};

/** Returns the text that an input shows for a value. A number gets a comma before its decimals, as it would be typed. */
export function toText(value: unknown, format?: TextInputProps['format']) {
  const shown = format ? format(value) : value;
  const text = `${(shown ?? '') as string | number}`;
  return typeof shown === 'number' ? text.replace('.', ',') : text;
}

export function TextInput({
  value,
  onChange,
  format,
  normalize,
  parse,
  label,
  error,
  touched = true,
  disabled = false,
  white,
  centered,
  boldValue,
  postfix,
  inlinePostfix,
  left,
  right,
  footer,
  onFocus,
  onBlur,
  onPressed,
  ...native
}: TextInputProps): ReactElement {
  const styles = styleBuilder.use();
  const field = useRef<NativeTextInput>(null);
  const [focused, setFocused] = useState(false);
  const text = toText(value, format);

  const press = useCallback(() => {
    onPressed?.(disabled);
    if (disabled) {
      return;
    }
    if (field.current?.isFocused()) {
      // Android's back button closes the keyboard but leaves the focus, so that `focus` would do nothing.
      callKeyboard();
    } else {
      field.current?.focus();
    }
  }, [disabled, onPressed]);
  const focus = useCallback(() => {
    setFocused(true);
    onFocus?.();
  }, [onFocus]);
  const blur = useCallback(() => {
    setFocused(false);
    onBlur?.();
  }, [onBlur]);
  const { noteCaret, noteText } = useCaret(field, text);
  const edit = useCallback(
    (typed: string) => {
      noteText(typed);
      const normalized = normalize ? normalize(typed) : typed;
      onChange?.(parse ? parse(normalized) : normalized);
    },
    [normalize, noteText, onChange, parse],
  );

  const shownError = touched ? error : undefined;
  const errorId = useId();
  const name = native.accessibilityLabel ?? label;
  // With the name of the field, because the investor may already be in the next one.
  useAnnouncement(shownError && [name, shownError].filter(Boolean).join(': '));
  const isRaised = focused || !isEmptyValue(value);
  // Android's screen reader doesn't read out the label of a filled field, so the label is added to the hint.
  const unreadLabel = os() === 'android' && text ? name : undefined;
  const hints = [unreadLabel, shownError || native.accessibilityHint];
  const unit = postfix ? (
    <Text
      style={[
        styles.postfix,
        disabled && styles.postfix__disabled,
        inlinePostfix && styles.postfix__inline,
      ]}
    >
      {postfix}
    </Text>
  ) : null;

  return (
    <BaseInputContainer
      white={white}
      focus={focused}
      error={shownError}
      errorId={errorId}
      disabled={disabled}
      onPress={press}
      footer={footer}
    >
      {left ? <View style={styles.left}>{left}</View> : null}
      <View
        style={[
          styles.column,
          os() === 'ios' && styles.column__ios,
          label ? styles.column__labelled : null,
        ]}
      >
        {label ? (
          <InputLabel
            text={label}
            raised={isRaised}
            white={white}
            invalid={Boolean(shownError)}
            disabled={disabled}
            centered={centered}
          />
        ) : null}
        <View style={[styles.valueLine, centered && styles.valueLine__centered]}>
          <ValueField
            accessibilityLabel={label}
            {...native}
            ref={field}
            value={text}
            bold={boldValue}
            centered={centered}
            // A field with a placeholder and no label keeps its height, so that the placeholder can be read.
            collapsed={!isRaised && Boolean(label || !native.placeholder)}
            hugging={inlinePostfix && isRaised}
            editable={!disabled}
            accessibilityHint={hints.filter(Boolean).join('. ')}
            // Browsers know no hints.
            aria-invalid={Boolean(shownError)}
            aria-describedby={shownError ? errorId : undefined}
            onChange={noteCaret}
            onChangeText={edit}
            onFocus={focus}
            onBlur={blur}
            onPress={press}
          />
          {inlinePostfix && isRaised && unit}
        </View>
      </View>
      {right || (unit && !inlinePostfix) ? (
        <View style={styles.right}>
          {!inlinePostfix && unit}
          {right}
        </View>
      ) : null}
    </BaseInputContainer>
  );
}

export const TextInputField = connectToField(TextInput);
