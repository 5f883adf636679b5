import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { EmailInputModal } from '#/containers/profile/EmailInputModal/EmailInputModal';
import { navigate, navigationRef } from '#/routing/navigate';
import { profileEmailEditModalHandler } from '#/state/profile';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { Navigator } from './Navigator';

jest.mock('#/containers/profile/EmailInputModal/EmailInputModal', () => ({
  EmailInputModal: jest.fn(() => null),
}));

useSandbox();
useLog();

it("the screens stay below the error screen of a window that can't be drawn", async () => {
  jest.mocked(EmailInputModal).mockImplementation(() => {
    throw new Error('broken');
  });
  const { store } = await startStore({});
  render(
    <Provider store={store}>
      <Navigator authorized />
    </Provider>,
  );
  act(() => void navigate('faq'));
  act(() => void store.dispatch(profileEmailEditModalHandler.open()));
  screen.getByText(/непредвиденная ошибка/);
  expect(navigationRef.getCurrentRoute()?.name).toBe('faq');

  jest.mocked(EmailInputModal).mockImplementation(() => null);
  fireEvent.press(screen.getAllByText('Назад').at(-1)!);
  expect(screen.queryByText(/непредвиденная ошибка/)).toBeNull();
  expect(navigationRef.getCurrentRoute()?.name).toBe('faq');
});
