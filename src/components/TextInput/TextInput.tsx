/*
 * Wraps the native input in a box with a label, an error, a unit and slots at its sides. The value
 * belongs to the owner: typed text passes `normalize` and `parse` on its way to `onChange`, and
 * the value comes back through `format` to be shown. Local state holds just the focus, which
 * together with the value decides whether the label is raised or rests in the place of the text.
 */
import { useCallback, useRef, useState, type ReactElement, type ReactNode } from 'react';
import {
  TextInput as NativeTextInput,
  View,
  type TextInputProps as NativeTextInputProps,
} from 'react-native';

import { os } from '../../platform/os';
import { isEmptyValue } from '../../utils/validators';
import { connectToField } from '../connectToField/connectToField';
import { MAX_FONT_SCALE, Text } from '../Text/Text';

import { BaseInputContainer } from './BaseInputContainer';
import { styleBuilder } from './styles';

/**
 * The omitted properties are those this component sets itself or gives another shape; the
 * remaining native ones are passed on to the input.
 */
export type TextInputProps = Omit<
  NativeTextInputProps,
  'value' | 'onChange' | 'onChangeText' | 'onFocus' | 'onBlur' | 'editable' | 'style'
> & {
  value?: unknown;
  /** Gets what was typed after `normalize` and `parse`, in this order. */
  onChange?(value: unknown): void;
  /** The value as the text to show. */
  format?(value: unknown): unknown;
  normalize?(text: unknown): unknown;
  parse?(text: unknown): unknown;
  label?: string;
  /** Stands under the box, unless `touched` says that nobody has been here yet. */
  error?: string;
  /**
   * Counts as true when left out, so a form that does not track it shows an error at once.
   */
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
  /**
   * Called without the native event, as is `onBlur`.
   */
  onFocus?(): void;
  onBlur?(): void;
  /** Hears every press on the box, with whether the input is disabled. */
  onPressed?(disabled: boolean): void;
};

/**
 * Null and undefined become an empty text instead of the words "null" and "undefined"; a 0 stays
 * "0".
 */
const toText = (value: unknown) => `${(value ?? '') as string | number}`;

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
  placeholder,
  ...native
}: TextInputProps): ReactElement {
  const styles = styleBuilder.use();
  const field = useRef<NativeTextInput>(null);
  const [focused, setFocused] = useState(false);

  // Serves the box and the input alike. `onPressed` comes before the check, so a press on a
  // disabled field is still reported, though it gives no focus. A disabled input takes no touches
  // itself and leaves them to the box.
  const press = useCallback(() => {
    onPressed?.(disabled);
    if (!disabled) {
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
  const edit = useCallback(
    (text: string) => {
      // With a `normalize` that strips spaces and a `parse` that makes numbers, "1 000" becomes
      // "1000" and then 1000. Without either function, the typed text is passed on unchanged.
      const normalized = normalize ? normalize(text) : text;
      onChange?.(parse ? parse(normalized) : normalized);
    },
    [normalize, onChange, parse],
  );

  const shownError = touched ? error : undefined;
  // A resting label lies where the text would be, so until it is raised the placeholder and an
  // inline unit are left out. Without a label the placeholder shows at once.
  const isRaised = focused || !isEmptyValue(value);
  // Built once and drawn in one of two places: right after the text if inline, or else at the
  // right, before the `right` slot.
  const unit = postfix ? (
    <Text style={[styles.postfix, inlinePostfix && styles.postfix__inline]}>{postfix}</Text>
  ) : null;

  // Order matters on the native input: the label for screen readers and the font limit stand
  // before `native`, so a caller can replace them, while value, handlers and `editable` stand
  // after it and win.
  return (
    <BaseInputContainer
      white={white}
      focus={focused}
      error={shownError}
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
          <Text
            aria-hidden
            style={[
              styles.label,
              !isRaised && styles.label__resting,
              white && styles.label__white,
              shownError ? styles.label__invalid : null,
              disabled && styles.label__disabled,
              centered && styles.centered,
            ]}
          >
            {label}
          </Text>
        ) : null}
        <View style={[styles.valueLine, centered && styles.valueLine__centered]}>
          <NativeTextInput
            accessibilityLabel={label}
            maxFontSizeMultiplier={MAX_FONT_SCALE}
            {...native}
            ref={field}
            value={toText(format ? format(value) : value)}
            onChangeText={edit}
            onFocus={focus}
            onBlur={blur}
            onPress={press}
            editable={!disabled}
            pointerEvents={disabled ? 'none' : 'auto'}
            placeholder={isRaised || !label ? placeholder : undefined}
            placeholderTextColor={styles.placeholder.color}
            style={[
              styles.value,
              boldValue && styles.value__bold,
              disabled && styles.value__disabled,
              centered && styles.centered,
              !isRaised && styles.value__collapsed,
            ]}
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

/**
 * Wrapped once here, since wrapping during a render would make a new component type each time and
 * lose the focus.
 */
export const TextInputField = connectToField(TextInput);
