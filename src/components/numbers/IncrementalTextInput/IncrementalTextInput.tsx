import type { ReactElement } from 'react';
import { View } from 'react-native';

import { ButtonChevronLeftIcon, ButtonChevronRightIcon } from '#/components/icons/Icons';
import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { TextInput, toText, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import { os } from '#/platform/os';
import { COLOR_OFF_WHITE, common } from '#/theme';
import { approxEq } from '#/utils/approxEq';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

import { CounterButton, type CounterButtonProps } from '../CounterButton/CounterButton';
import { useStepper, type StepRules } from '../CounterButton/useStepper';

import { useTypingError } from './useTypingError';

export type IncrementalTextInputProps = Pick<
  TextInputProps,
  | 'disabled'
  | 'error'
  | 'format'
  | 'accessibilityLabel'
  | 'label'
  | 'parse'
  | 'placeholder'
  | 'postfix'
  | 'testID'
  | 'value'
  | 'white'
> &
  StepRules & {
    /** Gets the number that a step leads to, or the text that was typed. */
    onChange?(value: unknown): void;
    /** Size of a step, in the units of the shown value. */
    step?: number;
    /** The value that steps start from while the input is empty. */
    defaultValue?: number;
    /** Place of the two buttons; `center` puts the value between them. */
    align?: 'center' | 'left' | 'right';
    chevron?: boolean;
  };

const SIGNS = { minus: { text: '-' }, plus: { text: '+' } };

const CHEVRONS = {
  minus: {
    icon: <ButtonChevronLeftIcon />,
    pressIcon: <ButtonChevronLeftIcon color={COLOR_OFF_WHITE} />,
  },
  plus: {
    icon: <ButtonChevronRightIcon />,
    pressIcon: <ButtonChevronRightIcon color={COLOR_OFF_WHITE} />,
  },
};

/** An input for a number that can be typed, or changed in steps by two buttons. */
export function IncrementalTextInput({
  value,
  onChange,
  min,
  max,
  step = 1,
  defaultValue,
  validateBeforeChange,
  align = 'center',
  chevron,
  parse,
  format,
  postfix,
  label,
  accessibilityLabel = label,
  error,
  disabled = false,
  white,
  placeholder,
  testID,
}: IncrementalTextInputProps): ReactElement {
  const { minus, plus } = useStepper({
    value: readNumber({ value, parse, defaultValue }),
    onChange,
    name: accessibilityLabel,
    shown: [toText(value, format), postfix].filter(Boolean).join(' '),
    step,
    min,
    max,
    validateBeforeChange,
  });
  const { shownError, noteTyping, noteLeaving } = useTypingError({ value, error });
  const looks: Record<'minus' | 'plus', CounterButtonProps> = chevron ? CHEVRONS : SIGNS;
  const minusButton = (
    <CounterButton {...looks.minus} {...minus} disabled={disabled || minus.disabled} noGap />
  );
  const plusButton = (
    <CounterButton
      {...looks.plus}
      {...plus}
      disabled={disabled || plus.disabled}
      noGap={align === 'center'}
    />
  );
  const bothButtons = (
    <View style={common.d_flex__row}>
      {minusButton}
      {plusButton}
    </View>
  );
  const slots = {
    center: { left: minusButton, right: plusButton },
    left: { left: bothButtons },
    right: { right: bothButtons },
  };
  const hint = isEmptyValue(value) ? defaultValue : undefined;

  // `touched` isn't passed on, because steps leave nothing to wait for: their errors are shown at once.
  return (
    <TextInput
      {...slots[align]}
      value={value}
      onChange={(typed) => {
        noteTyping();
        onChange?.(typed);
      }}
      onBlur={noteLeaving}
      parse={parse}
      format={format}
      postfix={postfix}
      label={label}
      accessibilityLabel={accessibilityLabel}
      error={shownError}
      disabled={disabled}
      white={white}
      testID={testID}
      placeholder={hint === undefined ? placeholder : String(hint)}
      keyboardType={chooseKeyboard(step, min)}
      centered={align === 'center'}
      boldValue
      inlinePostfix
    />
  );
}

/** Returns the number that steps start from: the default for an empty text, and NaN if there is no value at all. */
function readNumber({
  value,
  parse,
  defaultValue = 0,
}: Pick<IncrementalTextInputProps, 'value' | 'parse' | 'defaultValue'>): number {
  if (isEmptyValue(value)) {
    return value === '' ? defaultValue : Number.NaN;
  }
  const number = parse ? parse(value) : parseFloatExt(value);
  return typeof number === 'number' ? number : Number.NaN;
}

function chooseKeyboard(step: number, min = 0) {
  if (os() === 'android') {
    return 'decimal-pad';
  }
  // The number pads of iOS have no minus key.
  if (min < 0) {
    return 'numbers-and-punctuation';
  }
  return approxEq(step, Math.round(step), 0.00001) ? 'number-pad' : 'decimal-pad';
}

export const IncrementalTextInputField = connectToField(IncrementalTextInput);
