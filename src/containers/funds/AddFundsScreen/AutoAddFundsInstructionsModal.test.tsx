import { act, fireEvent, screen } from '@testing-library/react-native';

import { ModalManager } from '#/components/windows/ModalManager/ModalManager';
import { onboardingMarkAsCompleteFormHandler } from '#/state/onboarding';
import { paymentAutoAddFundsInstructionModalHandler as instructions } from '#/state/payment';
import { renderScreen } from '#test/renderScreen';

import { AutoAddFundsInstructionsModal } from './AutoAddFundsInstructionsModal';

const WINDOW = (
  <ModalManager>
    <AutoAddFundsInstructionsModal />
  </ModalManager>
);

it('turns two slides for two quick presses', async () => {
  const { dispatch } = await renderScreen({}, WINDOW);
  dispatch(instructions.open());
  fireEvent.press(await screen.findByText('Продолжить'));
  const pressTwice = (name: string) => {
    const button = screen.getByText(name);
    act(() => [button, button].forEach((pressed) => fireEvent.press(pressed)));
  };
  pressTwice('Далее');
  expect(screen.getByText('Готово!')).toBeOnTheScreen();
});

it('is closed when the app comes back after asking for the PIN, but does not count as read', async () => {
  const { dispatch, redraw, countOf } = await renderScreen({}, WINDOW);
  dispatch(instructions.open());
  await screen.findByText('Продолжить');
  act(() => redraw(<></>));
  act(() => redraw(WINDOW));
  expect(screen.queryByText('Продолжить')).toBeNull();
  expect(countOf(onboardingMarkAsCompleteFormHandler.SUBMIT)).toBe(0);
});
