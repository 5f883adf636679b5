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

/** Presses a checkbox with these properties, and returns all that it reports. */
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
])('a press changes a flag of %j to %j', (value, expected) => {
  expect(press({ value })).toEqual([expected]);
  expect(isTicked()).toBe(!expected);
});

it.each([
  { name: 'adds its member at the end', member: 'a', list: ['c', 'b'], changed: ['c', 'b', 'a'] },
  { name: 'removes a member', member: 'c', list: ['c', 'a', 'b'], changed: ['a', 'b'] },
  { name: 'replaces all by an exclusive one', member: 'all', list: ['a', 'b'], changed: ['all'] },
  { name: 'replaces an exclusive member', member: 'a', list: ['all'], changed: ['a'] },
  { name: 'removes an exclusive member', member: 'all', list: ['all'], changed: [] },
  { name: 'begins a list where there is none', member: 'a', list: undefined, changed: ['a'] },
  { name: 'begins a list in place of a text', member: 'a', list: 'ab', changed: ['a'] },
  { name: 'adds 0 like any other member', member: 0, list: [1], changed: [1, 0] },
])('a press on one checkbox of a list $name', ({ member, list, changed }) => {
  expect(press({ checkedValue: member, value: list, exclusiveValues: ['all'] })).toEqual([changed]);
  expect(isTicked()).toBe(!changed.includes(member as never));
});

it('a disabled checkbox ignores presses', () => {
  expect(press({ value: true, disabled: true })).toEqual([]);
});

it('several checkboxes of a form share one list', async () => {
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
