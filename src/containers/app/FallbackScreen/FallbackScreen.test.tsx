/*
 * Draws a screen that throws inside an error boundary, and presses the buttons of the fallback
 * that takes its place. The shared flag `isBroken` is read at each drawing, so a test can repair
 * the screen before it retries.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';

import { ErrorBoundary } from '#/components/pages/ErrorBoundary/ErrorBoundary';
import { reloadApp } from '#/platform/scriptUpdates';
import { useLog } from '#test/testStore';

import { FallbackScreen } from './FallbackScreen';

jest.mock('#/platform/scriptUpdates', () => ({ reloadApp: jest.fn() }));

const lines = useLog();

let isBroken: boolean;

function Screen() {
  if (isBroken) {
    throw new Error('broken');
  }
  return <Text>Портфель</Text>;
}

beforeEach(() => {
  isBroken = true;
  // React also writes the error to the console.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <ErrorBoundary renderFallback={(retry) => <FallbackScreen onBackClicked={retry} />}>
      <Screen />
    </ErrorBoundary>,
  );
});

it('"Назад" draws an app anew that has failed to draw', () => {
  screen.getByText(/^Возникла непредвиденная ошибка/);
  expect(lines).toContainEqual(expect.objectContaining({ level: 'error' }));
  // The repair has to come before the press: the retry draws the screen again, and a second error
  // would bring the fallback back.
  isBroken = false;
  fireEvent.press(screen.getByText('Назад'));
  screen.getByText('Портфель');
});

it('a reload that has failed can be tried again', async () => {
  jest.mocked(reloadApp).mockRejectedValue(new Error('no update service'));
  const button = () => screen.getByRole('button', { name: 'Обновить' });
  for (const attempt of [1, 2]) {
    fireEvent.press(button());
    expect(reloadApp).toHaveBeenCalledTimes(attempt);
    // Waits until the rejection has been handled, so that the second press meets an enabled
    // button. After the last round it proves that the button recovers once more.
    await waitFor(() => expect(button()).toBeEnabled());
  }
});
