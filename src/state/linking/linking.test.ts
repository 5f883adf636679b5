import { Linking } from 'react-native';

import { hurry } from '#test/clock';
import { startApp } from '#test/startApp';
import { useLog, useSandbox } from '#test/testStore';

import { appStateHandler } from '../app';
import { getTokenData, logout } from '../auth';

const platform = useSandbox();
useLog();

it('the link that opened the app signs in only once, even if the phone hands it out again', async () => {
  hurry(20);
  const { access, refresh } = platform.current.world.signIn();
  const address = `org.example.investor://login?access_token=${access}&refresh_token=${refresh}`;
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(address);
  /** Starts the app, which finds the link. */
  const launch = async () => {
    const app = await startApp();
    app.store.dispatch(appStateHandler.update({ initialized: true }));
    return app;
  };

  const firstLaunch = await launch();
  await firstLaunch.until((state) => getTokenData(state).access);
  // The used link is stored a moment after the sign-in.
  await new Promise((resolve) => setTimeout(resolve, 200));
  firstLaunch.store.dispatch(logout());

  const secondLaunch = await launch();
  // Two seconds are twice the time after which a link is followed.
  await new Promise((resolve) => setTimeout(resolve, 2000));
  expect(getTokenData(secondLaunch.store.getState()).access).toBeNull();
});
