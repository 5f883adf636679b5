import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { infoHandler } from '#/state/profile';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { NotificationsForm } from './NotificationsForm';

const platform = useSandbox();
useLog();

it('saves both subjects that were switched off before the next drawing', async () => {
  const { profile } = platform.current.world.accounts[0];
  Object.assign(profile.notifications, { news: true, account: true });
  const { dispatch, until } = await renderScreen({}, <NotificationsForm />);
  dispatch(infoHandler.fetch());
  await act(() => until(infoHandler.ready));
  fireEvent.press(screen.getByText('Email'));
  const labels = ['Акции и Новости платформы', 'Уведомления о состоянии счета'];
  const switches = await Promise.all(labels.map((name) => screen.findByRole('switch', { name })));
  act(() => switches.forEach((one) => fireEvent.press(one)));
  switches.forEach((one) => expect(one).not.toBeChecked());
  await waitFor(() => expect(profile.notifications).toMatchObject({ news: false, account: false }));
});
