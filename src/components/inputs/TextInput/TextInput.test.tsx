import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { StyleSheet, TextInput as NativeTextInput, type ViewStyle } from 'react-native';

import { announce } from '#/platform/announce';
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

jest.mock('#/platform/announce');
jest.mock('#/platform/callKeyboard');

/** What the input has reported, and "focused" for each time that it was given the focus. */
const done: unknown[] = [];
beforeEach(() => {
  done.length = 0;
  jest.spyOn(NativeTextInput.prototype, 'focus').mockImplementation(() => done.push('focused'));
});
afterEach(() => jest.restoreAllMocks());

const field = () => screen.getByLabelText('Сумма');

/** Height of a field that leaves its place to the label. */
const COLLAPSED = 9;

/** The box around the field: the only parent with a border. */
function box() {
  let view = field();
  while (!StyleSheet.flatten(view.props.style as ViewStyle)?.borderWidth) {
    view = view.parent!;
  }
  return StyleSheet.flatten(view.props.style as ViewStyle);
}

it.each<[string, TextInputProps, string]>([
  ['no value as an empty text', {}, ''],
  ['null as an empty text', { value: null }, ''],
  ['zero as a number', { value: 0 }, '0'],
  ['a number with decimals as people write it', { value: 457978.8 }, '457978,8'],
  ['a formatted value', { value: 1234, format: FieldAmountValueConverter.format }, '1 234'],
  ['a value without a text as an empty one', { value: 5, format: () => undefined }, ''],
])('shows %s', (_, props, text) => {
  render(<TextInput {...props} label="Сумма" />);
  expect(field().props.value).toBe(text);
});

it('normalises a typed text, then parses it, and reports the result', () => {
  const normalize = (text: unknown) => `${text as string}0`;
  const report = (value: unknown) => done.push(value);
  render(<TextInput label="Сумма" normalize={normalize} parse={Number} onChange={report} />);
  fireEvent.changeText(field(), '12');
  expect(done).toEqual([120]);
});

it('makes room below the label while it has the focus or a value', () => {
  const height = () => StyleSheet.flatten(field().props.style as ViewStyle).height;
  render(<TextInput label="Сумма" placeholder="от 100" />);
  expect([height(), field().props.placeholder]).toEqual([COLLAPSED, undefined]);
  fireEvent(field(), 'focus');
  expect([height(), field().props.placeholder]).toEqual([undefined, 'от 100']);
  fireEvent(field(), 'blur');
  expect(height()).toBe(COLLAPSED);
  screen.rerender(<TextInput label="Сумма" value={0} />);
  expect(height()).toBeUndefined();
});

it('gets the focus by a press on its box or footer, unless it is disabled', () => {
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

it('opens the keyboard again when it is pressed while it still has the focus', () => {
  jest.spyOn(NativeTextInput.prototype, 'isFocused').mockReturnValue(true);
  jest.mocked(callKeyboard).mockImplementation(() => void done.push('keyboard'));
  render(<TextInput label="Сумма" postfix="₽" />);
  fireEvent.press(screen.getByText('₽'));
  expect(done).toEqual(['keyboard']);
});

onBothSystems((system) => {
  it('tells screen readers its label and its error, also when it is filled in', () => {
    const hint = () => field().props.accessibilityHint as string;
    render(<TextInput label="Сумма" error="Заполните поле" />);
    expect(hint()).toBe('Заполните поле');
    screen.rerender(<TextInput label="Сумма" value={5} error="Мало" />);
    expect(hint()).toBe(system === 'ios' ? 'Мало' : 'Сумма. Мало');
  });
});

it('reads out an error once when it appears, and not at every keystroke', () => {
  const typeWith = (value: string, error?: string, touched = true) =>
    screen.rerender(<TextInput label="Сумма" value={value} error={error} touched={touched} />);
  render(<TextInput label="Сумма" error="Заполните поле" touched={false} />);
  expect(announce).not.toHaveBeenCalled();
  typeWith('', 'Заполните поле');
  typeWith('1', 'Мало');
  typeWith('10', 'Мало');
  typeWith('1000');
  expect(jest.mocked(announce).mock.calls.flat()).toEqual(['Сумма: Заполните поле', 'Сумма: Мало']);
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
])('a box that is %s has the right border colours', (_, props, hasFocus, sides, bottom) => {
  render(<TextInput {...props} label="Сумма" />);
  if (hasFocus) {
    fireEvent(field(), 'focus');
  }
  const { borderColor, borderBottomColor = borderColor } = box();
  expect([borderColor, borderBottomColor]).toEqual([sides, bottom]);
});

/** Types a text, in which "|" marks the caret. */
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
  ['a new digit in the middle', '1 25|34', '12 5|34'],
  ['a new digit at the end', '1 2345|', '12 345|'],
  ['the blank is deleted', '1|234', '1| 234'],
  ['the first digit is deleted', '| 234', '|234'],
  ['one decimal too many', '1 234,5|67', '1 234,5|6'],
])('keeps the caret in place when the text is rewritten: %s', (_, typed, expected) => {
  let caret: number | undefined;
  NativeTextInput.prototype.setSelection = (start) => void (caret = start);
  render(<Amount />);
  type(typed);
  const text = field().props.value as string;
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(expected);
});

it("in a form shows the form's own error once it has been left, and ignores a value and error given to it", async () => {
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
