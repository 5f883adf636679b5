import { fireEvent, render, screen } from '@testing-library/react-native';

import {
  assembleDuck,
  connectFunctionalComponent,
  simpleFormHandler,
  type BoundProps,
} from '#/state/framework';
import { renderScreen } from '#test/renderScreen';

import {
  CheckboxInputComponent,
  CheckboxInputField,
  type CheckboxInputProps,
} from './CheckboxInputComponent';

/** What a press reports. */
function press(props: CheckboxInputProps) {
  const change = jest.fn<void, [unknown]>();
  render(<CheckboxInputComponent {...props} onChange={change} />);
  fireEvent.press(screen.getByRole('checkbox'));
  return change.mock.calls.flat();
}

const isTicked = () => screen.queryByRole('checkbox', { checked: true }) !== null;

it.each([
  [true, false],
  [false, true],
  ['true', true],
  [1, true],
  [undefined, true],
])('a flag of %j becomes %j', (value, expected) => {
  expect(press({ value })).toEqual([expected]);
  expect(isTicked()).toBe(!expected);
});

it.each([
  ['all', ['a', 'b'], ['all']],
  ['a', ['all'], ['a']],
  ['a', ['c', 'b'], ['c', 'b', 'a']],
  ['c', ['c', 'a', 'b'], ['a', 'b']],
  ['all', ['all'], []],
  ['a', undefined, ['a']],
  ['a', 'ab', ['a']],
  [0, [1], [1, 0]],
])('the row of %j makes %j into %j', (checkedValue, value, expected) => {
  expect(press({ checkedValue, value, exclusiveValues: ['all'] })).toEqual([expected]);
  expect(isTicked()).toBe(!expected.includes(checkedValue as never));
});

it('a disabled row ignores presses', () => {
  expect(press({ value: true, disabled: true })).toEqual([]);
});

it('several rows of a form share one list', async () => {
  const filter = simpleFormHandler('tested', 'filter', async () => ({}));
  const options = { form: filter };
  let values: unknown;
  const Filter = connectFunctionalComponent(({ formValues }: BoundProps<typeof options>) => {
    values = formValues;
    return ['a', 'b'].map((rating) => (
      <CheckboxInputField
        key={rating}
        name={filter.field('ratings')}
        checkedValue={rating}
        label={rating}
      />
    ));
  }, options);
  await renderScreen(assembleDuck('tested', [filter]), <Filter />);
  fireEvent.press(screen.getByText('b'));
  fireEvent.press(screen.getByText('a'));
  expect(values).toEqual({ ratings: ['b', 'a'] });
});
