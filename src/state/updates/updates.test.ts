import * as Updates from 'expo-updates';
import phone from 'expo-updates/build/ExpoUpdates';
import { Linking } from 'react-native';

import { settings } from '#/settings';
import { eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { APP_INITIALIZED } from '../app/commonActions';
import { getToasts } from '../framework';

import { updateAppBuildHandler } from './';

type Manifest = Updates.Manifest;
type CheckResult = Awaited<ReturnType<typeof phone.checkForUpdateAsync>>;

const platform = useSandbox();
const log = useLog();
const loggedErrors = () =>
  log.filter(({ level }) => level === 'error').map(({ message }) => message);

let sequenceNumber = 0;

/** Reports a change of the phone's update service, as the service itself does. */
function report(context: Partial<typeof Updates.latestContext>) {
  sequenceNumber += 1;
  Updates.emitTestStateChangeEvent({
    context: { ...Updates.latestContext, ...context, sequenceNumber },
  });
}

/** What the phone's update service finds when it looks for a newer script. */
const service = { hasUpdate: false, failure: '' };

async function checkForUpdate() {
  const { hasUpdate, failure } = service;
  report({ isChecking: true });
  const checkError = failure ? new Error(failure) : undefined;
  const latestManifest = { extra: { expoClient: { version: '1.0.1' } } } as unknown as Manifest;
  report({ isChecking: false, isUpdateAvailable: hasUpdate, latestManifest, checkError });
  if (checkError) {
    throw checkError;
  }
  return { isAvailable: hasUpdate } as CheckResult;
}

let download: jest.SpyInstance;
let reload: jest.SpyInstance;

beforeEach(() => {
  jest.clearAllMocks();
  Object.assign(service, { hasUpdate: false, failure: '' });
  jest.spyOn(phone, 'checkForUpdateAsync').mockImplementation(checkForUpdate);
  download = jest.spyOn(phone, 'fetchUpdateAsync').mockResolvedValue({} as never);
  reload = jest.spyOn(phone, 'reload').mockResolvedValue();
});

describe('at its start, the app', () => {
  const { appVersion } = settings;
  afterEach(() => void Object.assign(settings, { appVersion }));

  it('downloads the first newer script that each version is offered', async () => {
    const { store } = await startStore({});
    /** Starts the app once more, and returns how many scripts were downloaded so far. */
    async function restart() {
      const checks = jest.mocked(phone.checkForUpdateAsync).mock.calls;
      const { length } = checks;
      store.dispatch({ type: APP_INITIALIZED });
      await eventually(() => checks.length > length);
      await settled();
      return download.mock.calls.length;
    }
    expect(await restart()).toBe(0);
    service.failure = 'No expo-signature header specified';
    expect(await restart()).toBe(0);
    expect(loggedErrors()).toEqual([
      `[Updates] Error while getting new update: ${service.failure}`,
    ]);

    Object.assign(service, { hasUpdate: true, failure: '' });
    expect([await restart(), await restart()]).toEqual([1, 1]);
    settings.appVersion = '1.1.0';
    // A download that fails is repeated at the next start.
    download.mockRejectedValueOnce(new Error('No connection'));
    expect([await restart(), await restart(), await restart()]).toEqual([2, 3, 3]);
    expect(reload).not.toHaveBeenCalled();
  });
});

describe('an investor who presses the button for updates', () => {
  /** Presses the button, and returns the messages and the number of successful and failed submits. */
  async function update() {
    const { store, until, countOf } = await startStore({});
    store.dispatch(updateAppBuildHandler.submit({}));
    const { formSubmitting, SUCCESS, FAILED } = updateAppBuildHandler;
    await until((state) => !formSubmitting(state));
    const toasts = getToasts(store.getState()).map(({ title }) => title);
    return { toasts, outcomes: [countOf(SUCCESS), countOf(FAILED)] };
  }

  it('learns that the app is up to date', async () => {
    expect(await update()).toEqual({
      toasts: ['Используется последняя версия'],
      outcomes: [1, 0],
    });
    expect(download).not.toHaveBeenCalled();
  });

  it('gets a newer script, and the app restarts with it', async () => {
    service.hasUpdate = true;
    expect((await update()).toasts).toEqual(['Доступно новое обновление']);
    expect(download).toHaveBeenCalled();
    expect(reload).toHaveBeenCalledTimes(1);
  });

  it('sees an error after three failed attempts', async () => {
    service.failure = 'No expo-signature header specified';
    expect(await update()).toEqual({
      toasts: ['Ошибка при получении обновления'],
      outcomes: [1, 0],
    });
    const attempts = loggedErrors().filter((line) => line.startsWith('[Updates] Attempt'));
    expect(attempts).toEqual(['[Updates] Attempt 1', '[Updates] Attempt 2', '[Updates] Attempt 3']);
  });

  it.each([
    ['will soon be too old', { deprecating: '1.1.0' }],
    ['is too old', { min_supported: '1.1.0' }],
  ])('gets to the store if the version %s', async (_, limits) => {
    Object.assign(platform.current.world.versions, limits);
    const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    expect(await update()).toEqual({ toasts: [], outcomes: [0, 0] });
    expect(open).toHaveBeenCalledWith(settings.appStoreUrl);
    expect(phone.checkForUpdateAsync).not.toHaveBeenCalled();
  });
});
