/*
 * Loads three records through a store, the last with an id taken from the second, then dispatches
 * one of two resets and checks through `showLast` whether the screens would still have data to
 * show.
 */
import { infoHandler, notificationsDetailsHandler, notificationsV2Handler } from '#/state/account';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { clearGlobalFetchStates, forgetLoadedData } from './globalFetchState';

useSandbox();
useLog();

it.each([
  ['after a global reset, screens can still show what was loaded', clearGlobalFetchStates(), true],
  ["after the failure of a screen, they can't", forgetLoadedData(), false],
])('%s', async (_, action, isShown) => {
  const { store, until } = await startStore({});
  store.dispatch(infoHandler.fetch());
  store.dispatch(notificationsV2Handler.fetch());
  await until(notificationsV2Handler.ready);
  const { id } = notificationsV2Handler.selector(store.getState())[0]!;
  store.dispatch(notificationsDetailsHandler.fetch(id));
  const areLoaded = () =>
    [infoHandler, notificationsV2Handler, notificationsDetailsHandler].map((handler) =>
      handler.isLoaded(handler.showLast(store.getState()), id),
    );
  // Without this wait, the case that expects `false` would pass even if nothing had ever been
  // loaded.
  await until(() => areLoaded().every(Boolean));
  store.dispatch(action);
  expect(areLoaded()).toEqual([isShown, isShown, isShown]);
});
