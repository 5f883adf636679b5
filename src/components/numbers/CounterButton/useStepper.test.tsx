import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ReactElement } from 'react';
import { AccessibilityInfo } from 'react-native';

import { FieldPercentValueConverter as percent } from '#/utils/fieldConverters';
import { onBothSystems } from '#test/onBothSystems';

import { CounterInputComponent } from '../CounterInput/CounterInput';
import { IncrementalTextInput } from '../IncrementalTextInput/IncrementalTextInput';

type Draw = (value: unknown, onChange: (value: unknown) => void) => ReactElement;

const press = (name: string, times = 1) =>
  act(() => {
    for (let presses = 0; presses < times; presses++) {
      fireEvent.press(screen.getByRole('button', { name }));
    }
  });

onBothSystems(() => {
  it.each<[string, unknown, Draw, string[]]>([
    [
      'a price that can be typed',
      1,
      (value, onChange) => (
        <IncrementalTextInput
          value={percent.format(value)}
          onChange={(next) => onChange(percent.parse(next))}
          step={0.1}
          postfix={percent.postfix}
        />
      ),
      ['100.1 %', '100.3 %', '100.2 %'],
    ],
    [
      'a number of contracts',
      1,
      (value, onChange) => (
        <IncrementalTextInput value={value} onChange={onChange} max={5} postfix="/ 5" />
      ),
      ['2 / 5', '4 / 5', '3 / 5'],
    ],
    [
      'a price that can only be changed in steps',
      0.999,
      (value, onChange) => <CounterInputComponent value={value} onChange={onChange} step={0.001} />,
      ['100,0%', '100,2%', '100,1%'],
    ],
  ])('screen readers say %s after each press', (_, first, draw, values) => {
    const say = jest.mocked(AccessibilityInfo.announceForAccessibility);
    say.mockClear();
    function Control() {
      const [value, change] = useState(first);
      return draw(value, change);
    }
    render(<Control />);
    expect(say).not.toHaveBeenCalled();
    press('Увеличить');
    // Two presses before the next redraw give one value.
    press('Увеличить', 2);
    press('Уменьшить');
    expect(say.mock.calls.flat()).toEqual(values);
  });
});
