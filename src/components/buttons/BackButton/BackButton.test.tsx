import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { navigationRef } from '#/routing/navigate';
import { Stack } from '#test/stack';

import { BackButton } from './BackButton';

const goOwnWay = jest.fn();

const SCREENS = {
  home: <BackButton />,
  loans: <BackButton />,
  loan: <BackButton />,
  wizard: <BackButton onClick={goOwnWay} />,
};

const buttons = () => screen.queryAllByRole('button', { name: 'Назад' });
const tapTwice = () =>
  act(() => {
    const last = buttons().at(-1)!;
    fireEvent.press(last);
    fireEvent.press(last);
  });
const routes = () => navigationRef.getRootState()?.routes ?? [];
const names = () => routes().map(({ name }) => name);

it('goes back by one screen even if tapped twice, and is absent from the first screen', () => {
  render(<Stack screens={SCREENS} />);
  expect(buttons()).toHaveLength(0);

  act(() => navigationRef.navigate('loans'));
  act(() => navigationRef.navigate('loan'));
  // Screens stay drawn below the open one: `loans` and `loan` have a button, `home` has none.
  expect(buttons()).toHaveLength(2);
  tapTwice();
  expect(names()).toEqual(['home', 'loans']);

  // The open screen becomes the only one, so there is nothing to go back to.
  const [, { key, name } = { name: '' }] = routes();
  act(() => navigationRef.reset({ routes: [{ key, name }] }));
  expect(names()).toEqual(['loans']);
  expect(buttons()).toHaveLength(0);
});

it('calls onClick instead of going back, also on a first screen', () => {
  render(<Stack screens={SCREENS} />);
  act(() => navigationRef.navigate('wizard'));
  tapTwice();
  expect(names()).toEqual(['home', 'wizard']);

  render(<BackButton onClick={goOwnWay} />);
  tapTwice();
  // Two buttons were tapped twice each.
  expect(goOwnWay.mock.calls).toEqual([[], [], [], []]);
});
