import { Linking } from 'react-native';

import { hurry } from '#test/clock';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { appStateHandler } from '../app';
import { getTokenData, logout } from '../auth';
import { provideTokens } from '../auth/tokenProvider';

const platform = useSandbox();
useLog();
beforeEach(provideTokens);
afterEach(() => {
  globalThis.store = undefined;
});

it('the link that opened the app signs in once, however often the phone hands it out', async () => {
  hurry(20);
  const { access, refresh } = platform.current.world.signIn();
  const address = `org.example.investor://login?access_token=${access}&refresh_token=${refresh}`;
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(address);
  const launch = async () => {
    const app = await startStore({});
    globalThis.store = app.store;
    app.store.dispatch(appStateHandler.update({ initialized: true }));
    return app;
  };

  const first = await launch();
  await first.until((state) => getTokenData(state).access);
  await new Promise((resolve) => setTimeout(resolve, 200));
  first.store.dispatch(logout());

  const second = await launch();
  await new Promise((resolve) => setTimeout(resolve, 2000));
  expect(getTokenData(second.store.getState()).access).toBeNull();
});
