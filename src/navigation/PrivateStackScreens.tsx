import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { PrivateTabScreens } from './PrivateTabScreens';
import { STACK_ROUTES } from './routes';
import { screensOf } from './screensOf';

type AccountsModule = typeof import('../containers/AccountsScreen/AccountsScreen');
type RefusalModule = typeof import('../containers/CancelRestructScreen/CancelRestructScreen');

const ROUTES = screensOf(STACK_ROUTES, {
  main: () => PrivateTabScreens,
  accounts: () =>
    (require('../containers/AccountsScreen/AccountsScreen') as AccountsModule).AccountsScreen,
  'cancel-restruct': () =>
    (require('../containers/CancelRestructScreen/CancelRestructScreen') as RefusalModule)
      .CancelRestructScreen,
});

const Stack = createNativeStackNavigator();

/** The screens of a signed-in investor, each over the one that opened it. */
export const PrivateStackScreens = () => (
  <Stack.Navigator
    screenOptions={({ route }) => ({
      headerShown: false,
      gestureEnabled: route.name !== 'tests-welcome',
    })}
    UNSTABLE_router={({ getStateForAction }) => ({
      // A route that is open already is returned to, wherever it is asked for.
      getStateForAction: (state, action, config) =>
        getStateForAction(
          state,
          action.type === 'NAVIGATE'
            ? { ...action, payload: { ...action.payload, pop: true } }
            : action,
          config,
        ),
    })}
  >
    {ROUTES}
  </Stack.Navigator>
);
