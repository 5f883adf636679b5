import { act, fireEvent, screen } from '@testing-library/react-native';

import { announce } from '#/platform/announce';
import { appStateHandler } from '#/state/app';
import { tokenHandler } from '#/state/auth';
import { addToastError, addToastSuccess, addToastWarning } from '#/state/framework';
import { addConnectionToast } from '#/state/framework/toasts';
import { renderScreen } from '#test/renderScreen';

import { ConnectedToastsContainer, ToastAnnouncements } from './ToastList';

jest.mock('#/platform/announce');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const titles = () => screen.queryAllByText(/./).map(({ props }) => String(props.children));

const draw = () =>
  renderScreen(
    { PREFIX: 'tested' },
    <>
      <ConnectedToastsContainer />
      <ToastAnnouncements />
    </>,
  );
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const said = () => jest.mocked(announce).mock.calls.flat();

it('shows and reads out new toasts below older ones, and removes a tapped one after half a second', async () => {
  const { dispatch } = await draw();
  expect(titles()).toEqual([]);
  dispatch(addToastSuccess('Готово'));
  dispatch(addToastWarning('Почти'));
  dispatch(addToastError('Никак'));
  expect(titles()).toEqual(['Готово', 'Почти', 'Никак']);
  expect(said()).toEqual(['Готово', 'Почти', 'Никак']);

  fireEvent.press(screen.getByText('Почти'));
  await pass(499);
  expect(titles()).toHaveLength(3);
  await pass(1);
  expect(titles()).toEqual(['Готово', 'Никак']);
});

it('while the PIN is asked for, tells of nothing but the connection, and of the rest once the investor is in', async () => {
  const { dispatch } = await draw();
  dispatch(tokenHandler.update({ access: 'token' }));
  dispatch(appStateHandler.update({ authorized: true }));
  dispatch(addToastSuccess('Реквизиты обновлены'));
  await pass(4000);

  dispatch(appStateHandler.update({ authorized: false }));
  dispatch(addToastSuccess('Заявка на вывод успешно создана'));
  dispatch(addConnectionToast('Нет связи'));
  expect(titles()).toEqual(['Нет связи']);
  expect(said()).toEqual(['Реквизиты обновлены', 'Нет связи']);
  await pass(60_000);
  expect(titles()).toEqual([]);

  dispatch(appStateHandler.update({ authorized: true }));
  await pass(6900);
  const shown = ['Реквизиты обновлены', 'Заявка на вывод успешно создана'];
  expect(titles()).toEqual(shown);
  expect(said()).toEqual(['Реквизиты обновлены', 'Нет связи', shown[1]]);
  await pass(700);
  expect(titles()).toEqual([]);
});
