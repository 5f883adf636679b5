import { act, fireEvent, screen } from '@testing-library/react-native';

import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { GlobalSearch } from './GlobalSearch';

useSandbox();
useLog();

const openSearch = () => fireEvent.press(screen.getByRole('button', { name: 'Поиск' }));
const field = () => screen.queryByPlaceholderText('Поиск');

it('the search is closed and empty when the app comes back after asking for the PIN', async () => {
  const { redraw } = await renderScreen({}, <GlobalSearch />);
  openSearch();
  fireEvent.changeText(field()!, 'пополнить');
  await screen.findByText('Пополнить счет');

  act(() => redraw(<></>));
  act(() => redraw(<GlobalSearch />));
  expect(field()).toBeNull();
  openSearch();
  expect(field()).toHaveProp('value', '');
  expect(screen.queryByText('Пополнить счет')).toBeNull();
});
