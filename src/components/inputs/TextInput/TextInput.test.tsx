import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { StyleSheet, TextInput as NativeTextInput, type ViewStyle } from 'react-native';

import { callKeyboard } from '#/platform/callKeyboard';
import {
  assembleDuck,
  connectFunctionalComponent,
  simpleFormHandler,
  type ConnectOptions,
} from '#/state/framework';
import {
  COLOR_ERROR,
  COLOR_INPUT_DISABLED_BORDER__THEMED,
  COLOR_INPUT__THEMED,
  COLOR_PRIMARY,
} from '#/theme';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { required } from '#/utils/validators';
import { onBothSystems } from '#test/onBothSystems';
import { renderScreen } from '#test/renderScreen';

import { TextInput, TextInputField, type TextInputProps } from './TextInput';

jest.mock('#/platform/callKeyboard');

const done: unknown[] = [];
beforeEach(() => {
  done.length = 0;
  jest.spyOn(NativeTextInput.prototype, 'focus').mockImplementation(() => done.push('focused'));
});
afterEach(() => jest.restoreAllMocks());

const field = () => screen.getByLabelText('Сумма');

/** The box around the field: the only parent with a border. */
function box() {
  let view = field();
  while (!StyleSheet.flatten(view.props.style as ViewStyle)?.borderWidth) {
    view = view.parent!;
  }
  return StyleSheet.flatten(view.props.style as ViewStyle);
}

it.each<[TextInputProps, string]>([
  [{}, ''],
  [{ value: null }, ''],
  [{ value: 0 }, '0'],
  [{ value: 1234, format: FieldAmountValueConverter.format }, '1 234'],
  [{ value: 5, format: () => undefined }, ''],
])('%j is shown as "%s"', (props, text) => {
  render(<TextInput {...props} label="Сумма" />);
  expect(field().props.value).toBe(text);
});

it('reports what was typed first normalized, then parsed', () => {
  const normalize = (text: unknown) => `${text as string}0`;
  const report = (value: unknown) => done.push(value);
  render(<TextInput label="Сумма" normalize={normalize} parse={Number} onChange={report} />);
  fireEvent.changeText(field(), '12');
  expect(done).toEqual([120]);
});

it('makes room for the value under its label with the focus, and when there is a value', () => {
  const height = () => StyleSheet.flatten(field().props.style as ViewStyle).height;
  render(<TextInput label="Сумма" placeholder="от 100" />);
  expect([height(), field().props.placeholder]).toEqual([9, undefined]);
  fireEvent(field(), 'focus');
  expect([height(), field().props.placeholder]).toEqual([undefined, 'от 100']);
  fireEvent(field(), 'blur');
  expect(height()).toBe(9);
  screen.rerender(<TextInput label="Сумма" value={0} />);
  expect(height()).toBeUndefined();
});

it('takes the focus when its box or footer is pressed, unless it is disabled', () => {
  const props = { label: 'Сумма', postfix: '₽', error: 'Мало' };
  const notePress = (disabled: boolean) => done.push(disabled);
  render(<TextInput {...props} onPressed={notePress} />);
  fireEvent.press(screen.getByText('₽'));
  fireEvent.press(screen.getByText('Мало'));
  fireEvent.press(field());
  expect(done).toEqual([false, 'focused', false, 'focused', false, 'focused']);
  screen.rerender(<TextInput {...props} disabled onPressed={notePress} />);
  done.length = 0;
  fireEvent.press(screen.getByText('₽'));
  fireEvent.press(field());
  expect(done).toEqual([true, true]);
});

it('brings its keyboard back when it has the focus already', () => {
  jest.spyOn(NativeTextInput.prototype, 'isFocused').mockReturnValue(true);
  jest.mocked(callKeyboard).mockImplementation(() => void done.push('keyboard'));
  render(<TextInput label="Сумма" postfix="₽" />);
  fireEvent.press(screen.getByText('₽'));
  expect(done).toEqual(['keyboard']);
});

onBothSystems((system) => {
  it('tells screen readers its name and what is wrong, also when it is filled in', () => {
    const hint = () => field().props.accessibilityHint as string;
    render(<TextInput label="Сумма" error="Заполните поле" />);
    expect(hint()).toBe('Заполните поле');
    screen.rerender(<TextInput label="Сумма" value={5} error="Мало" />);
    expect(hint()).toBe(system === 'ios' ? 'Мало' : 'Сумма. Мало');
  });
});

const NORMAL = COLOR_INPUT__THEMED.get('light');
const DISABLED = COLOR_INPUT_DISABLED_BORDER__THEMED.get('light');

it.each<[string, TextInputProps, boolean, string, string]>([
  ['plain', {}, false, NORMAL, NORMAL],
  ['focused', {}, true, COLOR_PRIMARY, COLOR_PRIMARY],
  ['wrong', { error: 'Мало' }, false, NORMAL, COLOR_ERROR],
  ['not yet touched', { error: 'Мало', touched: false }, false, NORMAL, NORMAL],
  ['wrong and focused', { error: 'Мало' }, true, COLOR_ERROR, COLOR_ERROR],
  ['wrong and disabled', { error: 'Мало', disabled: true }, false, DISABLED, COLOR_ERROR],
])('a box that is %s has its border', (_, props, hasFocus, sides, bottom) => {
  render(<TextInput {...props} label="Сумма" />);
  if (hasFocus) {
    fireEvent(field(), 'focus');
  }
  const { borderColor, borderBottomColor = borderColor } = box();
  expect([borderColor, borderBottomColor]).toEqual([sides, bottom]);
});

/** The caret is "|". */
function type(marked: string) {
  const caret = marked.indexOf('|');
  const text = marked.replace('|', '');
  const nativeEvent = { text, selection: { start: caret, end: caret } };
  act(() => {
    fireEvent(field(), 'change', { nativeEvent });
    fireEvent.changeText(field(), text);
  });
}

function Amount() {
  const [value, setValue] = useState<unknown>(1234);
  return (
    <TextInput {...FieldAmountValueConverter} label="Сумма" value={value} onChange={setValue} />
  );
}

it.each([
  ['a digit in the middle', '1 25|34', '12 5|34'],
  ['a digit at the end', '1 2345|', '12 345|'],
  ['a blank taken away', '1|234', '1| 234'],
  ['the first digit taken away', '| 234', '|234'],
  ['a part too many', '1 234,5|67', '1 234,5|6'],
])('keeps the caret in its place: %s', (_, typed, expected) => {
  let caret: number | undefined;
  NativeTextInput.prototype.setSelection = (start) => void (caret = start);
  render(<Amount />);
  type(typed);
  const text = field().props.value as string;
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(expected);
});

it('says in a form what is wrong once it was left, whatever else its owner gives it', async () => {
  const order = simpleFormHandler('tested', 'order', async () => ({}), {
    validation: { v2: { sum: [required()] } },
  });
  const options = { form: order } satisfies ConnectOptions;
  const own = { value: 'чужое', error: 'чужая ошибка', touched: true };
  const Order = connectFunctionalComponent(
    () => <TextInputField name={order.field('sum')} label="Сумма" {...own} />,
    options,
  );
  await renderScreen(assembleDuck('tested', [order]), <Order />);
  expect(field().props.value).toBe('');
  fireEvent(field(), 'focus');
  expect(screen.queryByText(/ошибка|Заполните/)).not.toBeOnTheScreen();
  fireEvent(field(), 'blur');
  screen.getByText('Заполните поле');
  expect(field().props.accessibilityHint).toBe('Заполните поле');
});
