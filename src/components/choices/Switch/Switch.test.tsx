import { act, fireEvent, render, screen } from '@testing-library/react-native';

import {
  assembleDuck,
  connectFunctionalComponent,
  simpleFormHandler,
  type BoundProps,
} from '#/state/framework';
import { renderScreen } from '#test/renderScreen';

import { Switch, SwitchField } from './Switch';

const press = () => fireEvent.press(screen.getByRole('switch'));

it.each([
  ['loading', { loading: true }],
  ['disabled', { disabled: true }],
])('cannot be switched while it is %s', (_, state) => {
  const change = jest.fn();
  const { rerender } = render(<Switch value={1} onChange={change} />);
  press();
  expect(change.mock.calls).toEqual([[true]]);
  rerender(<Switch value={1} onChange={change} {...state} />);
  press();
  expect(change).toHaveBeenCalledTimes(1);
  expect(screen.queryByLabelText('Загрузка') !== null).toBe('loading' in state);
});

it('takes a press back by a second one that comes before the next drawing', () => {
  const change = jest.fn();
  render(<Switch value onChange={change} />);
  act(() => [press, press].forEach((again) => again()));
  expect(change.mock.calls).toEqual([[false], [true]]);
});

it('in a form is off at first, and stores each change in its field', async () => {
  const consent = simpleFormHandler('tested', 'consent', async () => ({}));
  const options = { form: consent };
  const seen: unknown[] = [];
  const Consent = connectFunctionalComponent(({ formValues }: BoundProps<typeof options>) => {
    seen.push(formValues.agreed);
    return <SwitchField name={consent.field('agreed')} />;
  }, options);
  await renderScreen(assembleDuck('tested', [consent]), <Consent />);
  screen.getByRole('switch', { checked: false });
  press();
  screen.getByRole('switch', { checked: true });
  press();
  expect(seen).toEqual([undefined, true, false]);
});
