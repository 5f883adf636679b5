/*
 * Shows number fields together with the value they store, so that the difference between typed
 * text and kept data is visible. useFieldValue stands in for a form field: it formats the stored
 * value for the input, and parses and normalizes what the input reports. Typed and Stepped put
 * different inputs on top of it, while Counters works on a bare number without a converter.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { TextInput } from '#/components/inputs/TextInput/TextInput';
import { CounterButton } from '#/components/numbers/CounterButton/CounterButton';
import {
  CounterInput,
  CounterInputComponent,
} from '#/components/numbers/CounterInput/CounterInput';
import {
  IncrementalTextInput,
  type IncrementalTextInputProps,
} from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import { common } from '#/theme';
import {
  FieldAmountValueConverter,
  FieldPercentValueConverter,
  type FieldValueConverter,
  NumberFieldConverter,
} from '#/utils/fieldConverters';

import { Line } from '../parts';
import { styleBuilder } from '../styles';

type Example = { label: string; converter: FieldValueConverter; start?: unknown };

/** Converts and keeps a value as a form's field does. */
function useFieldValue({ label, converter, start = '' }: Example) {
  // The default also covers an explicit undefined: price('Цена, не заполнена') passes no start, so
  // the field begins with an empty string.
  const [stored, store] = useState(start);
  // A converter may lack normalize; the identity function then keeps the call below unconditional.
  const { postfix, format, parse, normalize = (value: unknown) => value } = converter;
  return {
    stored,
    input: {
      label,
      postfix,
      value: format(stored),
      // Parsing comes first, so normalize receives a parsed value, not text. The input then shows
      // format(stored), which means typed text reappears only as far as it survives the round
      // trip.
      onChange: (value: unknown) => store(normalize(parse(value))),
    },
  };
}

/**
 * JSON.stringify puts quotes around strings, so a stored "1" can be told from the number 1. The
 * test id is built from the label, so labels should differ between examples.
 */
function Typed(example: Example) {
  const { input, stored } = useFieldValue(example);
  return (
    <View>
      <TextInput {...input} keyboardType="decimal-pad" inlinePostfix />
      <Line testID={`${example.label}: хранится`}>Хранится: {JSON.stringify(stored)}</Line>
    </View>
  );
}

/**
 * The field's props are spread after the looks, so label, postfix, value and onChange always come
 * from useFieldValue.
 */
function Stepped({ example, ...looks }: { example: Example } & IncrementalTextInputProps) {
  const { input, stored } = useFieldValue(example);
  return (
    <View>
      <IncrementalTextInput {...looks} {...input} />
      <Line testID={`${example.label}: хранится`}>Хранится: {JSON.stringify(stored)}</Line>
    </View>
  );
}

/**
 * Shared by the price examples. The discount example sets its own bounds instead, because its
 * range has to reach below zero.
 */
const PRICE = { min: 5, max: 180, step: 0.1 };

const price = (label: string, start?: unknown): Example => ({
  label,
  converter: FieldPercentValueConverter,
  start,
});

function Steppers() {
  return (
    <>
      <Stepped example={price('Цена', 1)} {...PRICE} />
      <Stepped example={price('Цена, не заполнена')} {...PRICE} defaultValue={100} white />
      <Stepped
        example={{ label: 'Количество договоров', converter: NumberFieldConverter, start: 1234 }}
        min={1}
        align="left"
      />
      <Stepped example={price('Минимальная цена', 0.95)} {...PRICE} align="right" chevron />
      <Stepped example={price('Скидка или наценка', -0.005)} min={-10} max={10} step={0.5} />
      <Stepped
        example={price('Цена с ошибкой', 2)}
        {...PRICE}
        error="Значение не должно быть больше 180,0%"
      />
      <Stepped example={price('Недоступно', 1)} {...PRICE} disabled />
      <Stepped example={price('', 1)} {...PRICE} accessibilityLabel="Без подписи" />
    </>
  );
}

/**
 * One number drives both counters and the form-style input, so changing any of them, or pressing
 * the enabled button, moves them all. The error is passed with `touched` fixed to true and does
 * not depend on the value.
 */
function Counters() {
  const [value, onChange] = useState(0.053);
  // The same range as PRICE divided by 100: 5 becomes 0.05, 180 becomes 1.8 and the step of 0.1
  // becomes 0.001. The start of 0.053 lies three steps above the minimum.
  const looks = { value, onChange, min: 0.05, max: 1.8, step: 0.001 };
  const { row } = styleBuilder.use();
  return (
    <>
      <View style={row}>
        <CounterInputComponent {...looks} />
        <CounterInputComponent {...looks} valueCenter valueBold sign />
      </View>
      <View style={common.h_mb_10}>
        <CounterInput
          input={{ value, onChange }}
          meta={{ touched: true, error: 'Цена ниже рыночной' }}
        />
      </View>
      <View style={row}>
        <CounterButton text="+" onPress={() => onChange(1)} accessibilityLabel="До 100%" />
        <CounterButton text="+" disabled accessibilityLabel="Недоступно" />
      </View>
    </>
  );
}

export const NumbersSection = () => (
  <>
    <Typed label="Процент" converter={FieldPercentValueConverter} />
    <Typed label="Сумма" converter={FieldAmountValueConverter} />
    <Typed label="Штуки" converter={NumberFieldConverter} />
    <Steppers />
    <Counters />
  </>
);
