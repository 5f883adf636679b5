import { NavigationContainer, NavigationRouteContext } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';
import { navigate, navigationRef } from '#/routing/navigate';
import { getAccount } from '#/state/account';
import { accountHandler } from '#/state/account/accountHandler';
import { connectFunctionalComponent } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { screensOf } from './screensOf';

const ACCOUNT = 'GET /invest/api/account/details';

const platform = useSandbox();
useLog();

/** A screen that can't be drawn if the account has no balance. */
const Money = connectFunctionalComponent(
  ({ account }: { account: ReturnType<typeof getAccount> }) => (
    <Text>{account ? `Всего ${account.balance.total}` : 'Загрузка'}</Text>
  ),
  { selectors: { account: getAccount }, fetch: { accountHandler } },
);

const Stack = createNativeStackNavigator();

const Questions = () => <Text>Вопросы</Text>;

/** Opens the app on one of its two screens. */
async function openFirst(first: 'portfolio' | 'faq') {
  const screens = screensOf(
    { portfolio: {}, faq: {} },
    { portfolio: () => Money, faq: () => Questions },
  );
  await renderScreen(
    {},
    <NavigationRouteContext value={undefined}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator initialRouteName={first}>{screens}</Stack.Navigator>
      </NavigationContainer>
    </NavigationRouteContext>,
  );
}

const leave = () => fireEvent.press(screen.getByText('Назад'));

it('the first screen is drawn anew with new data, if the old ones had kept it from being drawn', async () => {
  platform.current.interfere(ACCOUNT, { body: { status: 'OK', data: { status: {} } }, times: 1 });
  await openFirst('portfolio');
  await screen.findByText(/непредвиденная ошибка/);
  leave();
  expect(await screen.findByText(/^Всего \d/)).toBeOnTheScreen();
});

it('"Назад" leads from a screen that can\'t be drawn to the one below, which has stayed', async () => {
  platform.current.interfere(ACCOUNT, { body: { status: 'OK', data: { status: {} } } });
  await openFirst('faq');
  act(() => void navigate('portfolio'));
  await screen.findByText(/непредвиденная ошибка/);
  expect(screen.getByText('Вопросы', { includeHiddenElements: true })).toBeOnTheScreen();
  leave();
  expect(navigationRef.getCurrentRoute()?.name).toBe('faq');
});
