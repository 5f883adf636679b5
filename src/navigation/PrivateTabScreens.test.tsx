import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';
import { Provider } from 'react-redux';

import {
  navigate,
  navigationRef,
  useRouteParamsCleaner,
  type ScreenProps,
} from '#/routing/navigate';
import { startStore, useLog } from '#test/testStore';

import { Navigator } from './Navigator';
import { TabBar } from './TabBar/TabBar';

/** A screen with parameters for one visit. It shows those that its route has. */
function mockScreen(props: ScreenProps) {
  useRouteParamsCleaner(props, 'tab_id');
  useRouteParamsCleaner(props, ['current_strategy', 'unknown']);
  return <Text>{JSON.stringify(props.route.params)}</Text>;
}
jest.mock('#/containers/analytics/AnalyticsScreen/AnalyticsScreen', () => ({
  AnalyticsScreen: mockScreen,
}));

useLog();

const tab = (name: string) => screen.getByRole('tab', { name });
const params = () => navigationRef.getCurrentRoute()?.params;

async function openTabs() {
  const { store } = await startStore({});
  render(
    <Provider store={store}>
      <Navigator authorized />
    </Provider>,
  );
}

it('a tab forgets the parameters that were meant for one visit, and keeps the others', async () => {
  await openTabs();
  act(() => void navigate('analytics', { page_id: 'platform', tab_id: 'yield' }));
  expect(params()).toEqual({ page_id: 'platform', tab_id: 'yield' });
  fireEvent.press(tab('Рынок'));
  expect(params()).toBeUndefined();
  fireEvent.press(tab('Аналитика'));
  expect(params()).toEqual({ page_id: 'platform' });

  // A screen in the stack disappears together with its route, and there is nothing to forget.
  act(() => void navigate('autoinvest', { tab_id: 'help' }));
  act(() => void navigate('market'));
  expect(params()).toBeUndefined();
});

it('the last of two quick presses counts, also if it leads back', async () => {
  await openTabs();
  // Both come before the tab bar is drawn anew.
  act(() => {
    fireEvent.press(tab('Рынок'));
    fireEvent.press(tab('Главная'));
  });
  expect(tab('Главная')).toBeSelected();
});

it('the tab bar marks the current tab and what is new, and hides while the keyboard is open', () => {
  render(<TabBar current="home" badges={{ home: 0, chat: 12 }} onPress={() => {}} />);
  expect(tab('Главная')).toBeSelected();
  expect(screen.getAllByText(/\d/).map(({ props }) => props.children as string)).toEqual(['9+']);

  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 300 } }));
  expect(screen.queryAllByRole('tab').length).toBe(0);
  act(() => DeviceEventEmitter.emit('keyboardDidHide'));
  expect(screen.getAllByRole('tab').length).toBe(5);
});
