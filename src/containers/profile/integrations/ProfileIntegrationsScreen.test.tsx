import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import { integrationsDeleteModalFormHandler } from '#/state/integrations';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { ProfileIntegrationsScreen } from './ProfileIntegrationsScreen';

const platform = useSandbox();
useLog();

const button = (name: string) => screen.getByRole('button', { name, hidden: true });

it('the window deletes the token for which it was opened, whatever is pressed while it opens', async () => {
  const { integrations } = platform.current.world.accounts[0];
  const [active = '', waiting = ''] = Object.keys(integrations);
  await renderScreen(
    {},
    <>
      <ProfileIntegrationsScreen />
      <SmsCodeApproveModal />
    </>,
  );
  await screen.findByText('Все портфели');
  fireEvent.press(button('Удалить токен: Все портфели'));
  fireEvent.press(button('Удалить токен: Учёт вложений и доходов семьи'));
  fireEvent.press(screen.getAllByRole('button', { name: 'Скопировать токен', hidden: true })[1]!);
  fireEvent.press(button('Подтвердить'));
  await waitFor(() => expect(integrations[active]).toBeUndefined());
  expect(integrations[waiting]).toBeDefined();
});

it('a status that the app does not know has a name, too', async () => {
  platform.current.interfere('GET /invest/api/integrations', { malformed: 'newer values' });
  await renderScreen({}, <ProfileIntegrationsScreen />);
  expect(await screen.findAllByText('Неизвестен')).not.toHaveLength(0);
});

it('the window for deleting is closed when the app comes back after asking for the PIN', async () => {
  const { redraw, store } = await renderScreen({}, <ProfileIntegrationsScreen />);
  await screen.findByText('Все портфели');
  fireEvent.press(button('Удалить токен: Все портфели'));
  expect(integrationsDeleteModalFormHandler.isOpen(store.getState())).toBe(true);
  act(() => redraw(<></>));
  expect(integrationsDeleteModalFormHandler.isOpen(store.getState())).toBe(false);
});
