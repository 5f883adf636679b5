import { act, render, screen } from '@testing-library/react-native';
import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { Text } from 'react-native';

import { KeyboardAwareScrollView, KeyboardProvider } from './keyboard';

const KeyboardContext = createContext('nothing');

const mockFormMounted = jest.fn();

type ProviderProps = { preload: boolean; children: ReactNode };

/** Like those of the real package, its views follow what there is at their first drawing, and nothing that comes later. */
const mockPackage = {
  KeyboardContext,
  KeyboardProvider: ({ preload, children }: ProviderProps) => (
    <KeyboardContext value="the keyboard">
      <Text>{preload ? 'Watching after a change of focus' : 'Watching'}</Text>
      {children}
    </KeyboardContext>
  ),
  KeyboardAwareScrollView() {
    const [followed] = useState(useContext(KeyboardContext));
    useEffect(mockFormMounted, []);
    return <Text>Following {followed}</Text>;
  },
};
jest.mock('react-native-keyboard-controller', () => mockPackage);

it('the keyboard is watched once the first screen has appeared, which stays mounted', () => {
  jest.useFakeTimers();
  const mounted = jest.fn();
  function FirstScreen() {
    useEffect(mounted, []);
    return null;
  }
  render(<FirstScreen />, { wrapper: KeyboardProvider });
  expect(screen.queryByText(/Watching/)).toBeNull();

  act(() => {
    jest.runAllTimers();
  });

  expect(screen.getByText(/Watching/)).toBeOnTheScreen();
  expect(mounted).toHaveBeenCalledTimes(1);
});

it('forms that open before that follow the same keyboard, and keep their focus', () => {
  render(
    <>
      <KeyboardAwareScrollView />
      <KeyboardAwareScrollView />
    </>,
    { wrapper: KeyboardProvider },
  );
  expect(screen.getAllByText('Following the keyboard')).toHaveLength(2);
  expect(screen.getAllByText('Watching')).toHaveLength(1);
  expect(mockFormMounted).toHaveBeenCalledTimes(2);
});
