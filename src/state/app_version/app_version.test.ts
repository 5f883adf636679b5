import { settings } from '#/settings';
import { AppVersionPlatform } from '#/settingsSchema';
import { onBothSystems } from '#test/onBothSystems';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { clearGlobalFetchStates, fetchAndSelectHandler } from '../framework';

import {
  appVersionDeprecatingModal,
  appVersionHandler,
  AppVersionValidationResult,
  getStoreUrl,
  handleDeprecatedModal,
  validateAppVersion,
} from './';

const { OK, Deprecating, NotSupported } = AppVersionValidationResult;

const platform = useSandbox();
const log = useLog();

it.each([
  ['2.4.7', '2.5.0', '2.5.0', NotSupported],
  ['2.4.7', '2.4.0', '2.5.0', Deprecating],
  ['2.5.0', '2.4.0', '2.5.9', OK],
  ['2.10.0', '2.9.0', '2.9.0', OK],
  ['10.0.0', '9.9.0', '9.9.0', OK],
  ['2.9.0', '3', '3', NotSupported],
  ['1.0.0', '', '', OK],
  ['2.4rc1.0', '2.5.0', '2.5.0', NotSupported],
  ['2.beta.0', '2.5.0', '2.5.0', OK],
  ['', '2.5.0', '2.5.0', OK],
])('%s, supported from %j and deprecating below %j: %i', (current, supported, limit, result) => {
  expect(validateAppVersion(current, { min_supported: supported, deprecating: limit })).toBe(
    result,
  );
});

it.each([undefined, null, {}, { min_supported: '1.0.0' }])(
  'nobody is judged by the record %j',
  (info) => expect(() => validateAppVersion('2.4.7', info)).toThrow('no limits'),
);

async function start({ seen }: { seen?: string } = {}) {
  const app = await startStore({});
  app.store.dispatch(sharedSettingsHandler.update({ deprecating_reminder_seen_date: seen }));
  const isReminded = () => appVersionDeprecatingModal.isOpen(app.store.getState()) === true;
  return { ...app, isReminded };
}

const HOUR = 3_600_000;
const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();

it.each([
  ['never', undefined, true],
  ['at a time that nobody can read', 'вчера', true],
  ['3 days and 23 hours ago', hoursAgo(95), false],
  ['4 days ago', hoursAgo(96), true],
  ['in the future', hoursAgo(-1), false],
])('knows whether to remind an investor who was reminded %s', async (_, seen, isDue) => {
  platform.current.world.versions.deprecating = '1.1.0';
  const { store, isReminded } = await start({ seen });
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(isDue);

  store.dispatch(appVersionDeprecatingModal.close());
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(false);
});

it('nobody is reminded of a version that is good, or that nobody knows', async () => {
  const { store, isReminded } = await start();
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(false);

  store.dispatch(clearGlobalFetchStates());
  platform.current.interfere('GET /invest/api/public/app/version', { status: 500 });
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(false);
  expect(log).toContainEqual(expect.objectContaining({ level: 'warning' }));
});

onBothSystems((system) => {
  afterEach(() => {
    settings.market = '';
  });

  it('asks for the limits of the store that the build is for, and knows its page', async () => {
    const { store } = await start();
    const fetch = () => store.runSaga(() => fetchAndSelectHandler(appVersionHandler));
    await fetch();
    settings.market = AppVersionPlatform.Gallery;
    store.dispatch(clearGlobalFetchStates());
    await fetch();
    const asked = platform.current.requests.map(({ query }) => query.platform);
    expect(asked).toEqual([system, 'gallery']);
    expect(getStoreUrl()).toMatch(system === 'ios' ? /apps/ : /play/);
  });
});
