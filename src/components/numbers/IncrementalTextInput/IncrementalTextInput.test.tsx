import { act, fireEvent, render, screen } from '@testing-library/react-native';

import {
  assembleDuck,
  connectFunctionalComponent,
  simpleFormHandler,
  type ConnectOptions,
} from '#/state/framework';
import { showRefusal } from '#/state/framework/form/formState';
import { FieldPercentValueConverter } from '#/utils/fieldConverters';
import { requireRange } from '#/utils/validators';
import { onBothSystems } from '#test/onBothSystems';
import { renderScreen } from '#test/renderScreen';

import {
  IncrementalTextInput,
  IncrementalTextInputField,
  type IncrementalTextInputProps,
} from './IncrementalTextInput';

const LOW = 'Значение должно быть больше 0.1';

const PRICE = { min: 10, max: 180, step: 0.1 };

const button = (name: string) => screen.getByRole('button', { name });

const isEven = (count: number) => count % 2 === 0;

it.each<[string, IncrementalTextInputProps, down: number[], up: number[]]>([
  ['up to the highest value', { ...PRICE, value: '179.9' }, [179.8], [180]],
  ['only down from the highest value', { ...PRICE, value: '180' }, [179.9], []],
  ['nowhere from beyond the highest value', { ...PRICE, value: '200' }, [], []],
  ['from the default if empty', { ...PRICE, value: '', defaultValue: 100 }, [99.9], [100.1]],
  ['by fractions', { min: 0.1, max: 0.3, step: 0.1, value: '0.2' }, [0.1], [0.3]],
  ['only up from a lowest value of 0', { min: 0, value: '0' }, [], [1]],
  ['up to a highest value of 0', { max: 0, value: '-1' }, [-2], [0]],
  ['from 0 if empty and without a default', { min: 1, value: '' }, [], [1]],
  ['from a number with blanks', { value: '1 234' }, [1233], [1235]],
  ['nowhere from a text that is no number', { value: 'abc' }, [], []],
  ['nowhere without a value', { value: undefined, defaultValue: 5 }, [], []],
  ['nowhere from null', { value: null }, [], []],
  ['nowhere while disabled', { value: '5', disabled: true }, [], []],
  [
    'to values that its owner allows',
    { value: '5', validateBeforeChange: isEven, step: 3 },
    [2],
    [8],
  ],
  ['to no others', { value: '5', validateBeforeChange: (count) => count < 5 }, [4], []],
])('steps %s', (_, props, down, up) => {
  const reported: unknown[] = [];
  render(<IncrementalTextInput {...props} onChange={(value) => reported.push(value)} />);
  for (const [name, expected] of [
    ['Уменьшить', down],
    ['Увеличить', up],
  ] as const) {
    reported.length = 0;
    fireEvent.press(button(name));
    expect(reported).toEqual(expected);
    expect(button(name).props.accessibilityState).toMatchObject({ disabled: !expected.length });
  }
});

onBothSystems((system) => {
  it('opens a keyboard that has every key the number needs', () => {
    const keyboards = [{}, { step: 0.1 }, { step: 0.1, min: 0 }, { min: -5 }].map((props) => {
      render(<IncrementalTextInput {...props} label="Цена" />);
      return screen.getByLabelText('Цена').props.keyboardType as string;
    });
    expect(keyboards).toEqual(
      system === 'ios'
        ? ['number-pad', 'decimal-pad', 'decimal-pad', 'numbers-and-punctuation']
        : Array(4).fill('decimal-pad'),
    );
  });
});

describe('in a form', () => {
  const order = simpleFormHandler('tested', 'order', async () => ({}), {
    initialValues: { price: 1 },
    validation: { v2: { price: [requireRange({ min: 0.1 })] } },
  });
  const options = { form: order } satisfies ConnectOptions;
  const Order = connectFunctionalComponent(
    () => (
      <IncrementalTextInputField
        {...FieldPercentValueConverter}
        {...PRICE}
        name={order.field('price')}
        label="Цена"
      />
    ),
    options,
  );

  it('judges a price once it is typed, and what the platform says of it at once', async () => {
    const { dispatch } = await renderScreen(assembleDuck('tested', [order]), <Order />);
    const field = screen.getByLabelText('Цена');
    fireEvent.changeText(field, '9');
    expect(screen.queryByText(LOW)).toBeNull();
    fireEvent(field, 'blur');
    screen.getByText(LOW);
    fireEvent.changeText(field, '98,5');
    fireEvent.changeText(field, '5');
    expect(screen.queryByText(LOW)).toBeNull();
    fireEvent.changeText(field, '98');
    dispatch(showRefusal(order.formName, { price: 'Торги закрыты' }, ''));
    screen.getByText('Торги закрыты');
  });

  it('counts every press from the latest value, however fast they come', async () => {
    const { store } = await renderScreen(assembleDuck('tested', [order]), <Order />);
    const price = () => order.formValues(store.getState())?.price;
    const text = () => screen.getByLabelText('Цена').props.value as string;

    fireEvent.press(button('Увеличить: Цена'));
    expect([price(), text()]).toEqual([1.001, '100.1']);
    // Inside `act`, nothing is redrawn before all presses have been made.
    act(() => {
      for (let presses = 0; presses < 3; presses++) {
        fireEvent.press(button('Увеличить: Цена'));
      }
      fireEvent.press(button('Уменьшить: Цена'));
    });
    expect([price(), text()]).toEqual([1.003, '100.3']);

    fireEvent.changeText(screen.getByLabelText('Цена'), '5,');
    expect(text()).toBe('5,');
    fireEvent.changeText(screen.getByLabelText('Цена'), '179,9');
    fireEvent.press(button('Увеличить: Цена'));
    fireEvent.press(button('Увеличить: Цена'));
    expect([price(), text()]).toEqual([1.8, '180']);
  });
});
