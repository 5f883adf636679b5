import { Dimensions } from 'react-native';

import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler, getSharedSettings } from '../account';
import { resetAccount } from '../framework';

const platform = useSandbox();
useLog();

const registeredDevices = () => platform.current.world.registeredDevices;

it('the phone is registered once in each run of the app, whoever signs in', async () => {
  const screen = { width: 392.7, height: 850.9, scale: 2.75, fontScale: 1 };
  jest.spyOn(Dimensions, 'get').mockReturnValue(screen);
  const { store } = await startStore({});
  store.dispatch({ type: infoHandler.FETCH_DONE });
  store.dispatch({ type: infoHandler.FETCH_DONE });
  await eventually(() => registeredDevices().length > 0);
  // Another investor signs in.
  store.dispatch(resetAccount());
  store.dispatch({ type: infoHandler.FETCH_DONE });
  await answered(platform.current.requests.at(-1));

  const { device_uuid } = getSharedSettings(store.getState());
  expect(registeredDevices()).toEqual([
    expect.objectContaining({
      device_uuid,
      device_type: 'mobile',
      screen_width: 392,
      screen_height: 850,
    }),
  ]);
  expect(device_uuid).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});
