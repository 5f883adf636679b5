import { act, fireEvent, screen } from '@testing-library/react-native';

import { announce } from '#/platform/announce';
import { addToastError, addToastSuccess, addToastWarning } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';

import { ConnectedToastsContainer, ToastAnnouncements } from './ToastList';

jest.mock('#/platform/announce');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const titles = () => screen.queryAllByText(/./).map(({ props }) => String(props.children));

it('shows and reads out new toasts below older ones, and removes a tapped one after half a second', async () => {
  const { dispatch } = await renderScreen(
    { PREFIX: 'tested' },
    <>
      <ConnectedToastsContainer />
      <ToastAnnouncements />
    </>,
  );
  expect(titles()).toEqual([]);
  dispatch(addToastSuccess('Готово'));
  dispatch(addToastWarning('Почти'));
  dispatch(addToastError('Никак'));
  expect(titles()).toEqual(['Готово', 'Почти', 'Никак']);
  expect(jest.mocked(announce).mock.calls.flat()).toEqual(['Готово', 'Почти', 'Никак']);

  fireEvent.press(screen.getByText('Почти'));
  await act(() => jest.advanceTimersByTimeAsync(499));
  expect(titles()).toHaveLength(3);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(titles()).toEqual(['Готово', 'Никак']);
});
