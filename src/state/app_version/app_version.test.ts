/*
 * Checks how versions are compared, when an investor is reminded of an update, and which store the
 * app asks about. The first tables call `validateAppVersion` directly. The others run sagas in a
 * started store against the sandbox, where they set the limits, make a request fail or read what
 * was asked. Tests that need a second request dispatch `clearGlobalFetchStates` before it.
 */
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

// A limit of '3' is read as 3.0.0, so 2.9.0 gives 2 - 3 = -1 and is too old. '2.4rc1.0' counts as
// 2.4. In '2.beta.0' the second part is NaN, and NaN - 5 is not below zero, so the version passes.
it.each([
  ['a version below the supported ones is too old', '2.4.7', ['2.5.0', '2.5.0'], NotSupported],
  ['a supported version can soon be too old', '2.4.7', ['2.4.0', '2.5.0'], Deprecating],
  ['builds of the same version are equal', '2.5.0', ['2.4.0', '2.5.9'], OK],
  ['the second part is compared as a number', '2.10.0', ['2.9.0', '2.9.0'], OK],
  ['the first part is compared as a number', '10.0.0', ['9.9.0', '9.9.0'], OK],
  ['a limit can have a single part', '2.9.0', ['3', '3'], NotSupported],
  ['an empty limit stands for 1.0.0', '1.0.0', ['', ''], OK],
  ['letters after a number do not count', '2.4rc1.0', ['2.5.0', '2.5.0'], NotSupported],
  ['a part without a number locks nobody out', '2.beta.0', ['2.5.0', '2.5.0'], OK],
  ['an unknown version counts as supported', '', ['2.5.0', '2.5.0'], OK],
])('%s', (_, version, [min_supported, deprecating], result) => {
  expect(validateAppVersion(version, { min_supported, deprecating })).toBe(result);
});

// These records throw instead of giving a result. `isDeprecating` catches that, logs a warning and
// reminds nobody.
it.each([
  ['missing', undefined],
  ['null', null],
  ['empty', {}],
  ['incomplete', { min_supported: '1.0.0' }],
])("a version can't be checked if the platform's record is %s", (_, record) => {
  expect(() => validateAppVersion('2.4.7', record)).toThrow('no limits');
});

/** Starts the app on a phone on which the investor was last reminded of an update at the given time. */
async function start({ lastReminder }: { lastReminder?: string } = {}) {
  const app = await startStore({});
  app.store.dispatch(
    sharedSettingsHandler.update({ deprecating_reminder_seen_date: lastReminder }),
  );
  const isReminded = () => appVersionDeprecatingModal.isOpen(app.store.getState()) === true;
  return { ...app, isReminded };
}

const HOUR = 3_600_000;
/**
 * Negative hours give a time in the future, as if the clock had been set back since the last
 * reminder.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();

// 96 hours are exactly the pause of four days, and the saga keeps silent only below it. The dates
// are computed when the table is built, so the age can only grow until the test runs. At -1 hour
// the age is negative, hence below the pause.
it.each([
  ['is reminded for the first time', undefined, true],
  ['is reminded again if the time of the last reminder makes no sense', 'вчера', true],
  ['is not reminded again after 95 hours', hoursAgo(95), false],
  ['is reminded again after 96 hours', hoursAgo(96), true],
  ['is not reminded again after the clock was set back', hoursAgo(-1), false],
])('an investor with an old version %s', async (_, lastReminder, isDue) => {
  platform.current.world.versions.deprecating = '1.1.0';
  const { store, isReminded } = await start({ lastReminder });
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(isDue);

  // The second run finds the date that the first one stored or, if no reminder was due, the old
  // date that still forbids one.
  store.dispatch(appVersionDeprecatingModal.close());
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(false);
});

it('no investor is reminded if the version is new enough, or if the platform fails to say so', async () => {
  // No last reminder is given, so the pause can't be what keeps the app silent here.
  const { store, isReminded } = await start();
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(false);

  store.dispatch(clearGlobalFetchStates());
  platform.current.interfere('GET /invest/api/public/app/version', { status: 500 });
  await store.runSaga(handleDeprecatedModal);
  expect(isReminded()).toBe(false);
  // The warning shows that the failure went through the `catch` of `isDeprecating`, and that the
  // silence has no other cause.
  expect(log).toContainEqual(expect.objectContaining({ level: 'warning' }));
});

onBothSystems((system) => {
  // The settings are shared by all tests of this file. Without the reset, the second system would
  // start with the market of the first.
  afterEach(() => {
    settings.market = '';
  });

  it('the app asks for the version limits of its own store, and knows its page there', async () => {
    const { store } = await start();
    const fetch = () => store.runSaga(() => fetchAndSelectHandler(appVersionHandler));
    await fetch();
    settings.market = AppVersionPlatform.Gallery;
    store.dispatch(clearGlobalFetchStates());
    await fetch();
    const asked = platform.current.requests.map(({ query }) => query.platform);
    expect(asked).toEqual([system, 'gallery']);
    // The market changes the platform that is asked about, but `getStoreUrl` goes by the operating
    // system alone.
    expect(getStoreUrl()).toMatch(system === 'ios' ? /apps/ : /play/);
  });
});
