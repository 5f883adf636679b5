/*
 * Checks what a checkbox reports when pressed, as a single flag or as one member of a list that
 * several checkboxes share. The first tests press once and never pass the result back, so the
 * drawn tick stays as it was. The last group presses several times before React redraws, where
 * each press must build on the one before it and not on the outdated properties.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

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
  // `flat` removes only the list of arguments around each call, so a reported list stays whole,
  // and no press gives an empty list.
  return change.mock.calls.flat();
}

const isTicked = () => screen.queryByRole('checkbox', { checked: true }) !== null;

// Only `true` itself counts as ticked. The text 'true' and the number 1 are drawn unticked, so a
// press turns them into `true`.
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

// The text 'ab' contains the letter 'a', but must not count as a list with that member.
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

describe('presses that come before the next redraw', () => {
  // The outer `act` holds back redraws until all presses are done, so the later ones meet handlers
  // from the same drawing.
  const pressAll = (...labels: string[]) =>
    act(() => labels.forEach((label) => fireEvent.press(screen.getByText(label))));

  it('all count for the checkboxes of a form that share one list', async () => {
    const filter = simpleFormHandler('tested', 'filter', async () => ({}));
    const options = { form: filter };
    let values: unknown;
    const Filter = connectFunctionalComponent(({ formValues }: BoundProps<typeof options>) => {
      values = formValues;
      return ['a', 'b', 'c'].map((rating) => (
        <CheckboxInputField
          key={rating}
          name={filter.field('ratings')}
          checkedValue={rating}
          label={rating}
        />
      ));
    }, options);
    await renderScreen(assembleDuck('tested', [filter]), <Filter />);
    pressAll('b', 'a');
    expect(values).toEqual({ ratings: ['b', 'a'] });
    // Starting from b, a, the first press adds c and the second removes b, which leaves a, c.
    pressAll('c', 'b');
    expect(values).toEqual({ ratings: ['a', 'c'] });
  });

  it('all count outside of forms, unless the owner has refused one', () => {
    const reported: unknown[] = [];
    function Choice() {
      const [list, setList] = useState<string[]>();
      return ['a', 'b', 'c'].map((member) => (
        <CheckboxInputComponent
          key={member}
          label={member}
          checkedValue={member}
          value={list}
          onChange={change}
        />
      ));
      // Refuses a list of three by not storing it. After that, pressing b must start from a, b and
      // report only a; starting from the refused list, it would report a, c.
      function change(next: string[]) {
        reported.push(next);
        if (next.length < 3) {
          setList(next);
        }
      }
    }
    render(<Choice />);
    pressAll('a', 'b');
    pressAll('c');
    pressAll('b', 'c');
    expect(reported).toEqual([['a'], ['a', 'b'], ['a', 'b', 'c'], ['a'], ['a', 'c']]);
  });

  it('all count for a single flag', () => {
    const change = jest.fn();
    // No `value` ever comes back from the owner, yet the second press must undo the first.
    render(<CheckboxInputComponent label="a" onChange={change} />);
    pressAll('a', 'a');
    expect(change.mock.calls).toEqual([[true], [false]]);
  });
});
