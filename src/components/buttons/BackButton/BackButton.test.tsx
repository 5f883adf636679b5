import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { navigationRef } from '#/navigation/navigate';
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

it('leads back by one screen, however often it is tapped, and is absent from the first', () => {
  render(<Stack screens={SCREENS} />);
  expect(buttons()).toHaveLength(0);

  act(() => navigationRef.navigate('loans'));
  act(() => navigationRef.navigate('loan'));
  // The first screen is still drawn below the others.
  expect(buttons()).toHaveLength(2);
  tapTwice();
  expect(names()).toEqual(['home', 'loans']);

  // The open screen stays, and nothing is left below it.
  const [, { key, name } = { name: '' }] = routes();
  act(() => navigationRef.reset({ routes: [{ key, name }] }));
  expect(names()).toEqual(['loans']);
  expect(buttons()).toHaveLength(0);
});

it("does what its owner says in place of the way back, also where there isn't any", () => {
  render(<Stack screens={SCREENS} />);
  act(() => navigationRef.navigate('wizard'));
  tapTwice();
  expect(names()).toEqual(['home', 'wizard']);

  render(<BackButton onClick={goOwnWay} />);
  tapTwice();
  expect(goOwnWay.mock.calls).toEqual([[], [], [], []]);
});
