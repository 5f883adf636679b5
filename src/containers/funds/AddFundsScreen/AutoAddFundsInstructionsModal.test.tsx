import { act, fireEvent, screen } from '@testing-library/react-native';

import { ModalManager } from '#/components/windows/ModalManager/ModalManager';
import { paymentAutoAddFundsInstructionModalHandler as instructions } from '#/state/payment';
import { renderScreen } from '#test/renderScreen';

import { AutoAddFundsInstructionsModal } from './AutoAddFundsInstructionsModal';

it('turns two slides for two quick presses', async () => {
  const { dispatch } = await renderScreen(
    {},
    <ModalManager>
      <AutoAddFundsInstructionsModal />
    </ModalManager>,
  );
  dispatch(instructions.open());
  fireEvent.press(await screen.findByText('Продолжить'));
  const pressTwice = (name: string) => {
    const button = screen.getByText(name);
    act(() => [button, button].forEach((pressed) => fireEvent.press(pressed)));
  };
  pressTwice('Далее');
  expect(screen.getByText('Готово!')).toBeOnTheScreen();
});
