import * as Updates from 'expo-updates';
import phone from 'expo-updates/build/ExpoUpdates';
import { Linking } from 'react-native';

import { settings } from '#/settings';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { APP_INITIALIZED } from '../app/commonActions';
import { getToasts } from '../framework';

import { updateAppBuildHandler } from './';

type Manifest = Updates.Manifest;
type CheckResult = Awaited<ReturnType<typeof phone.checkForUpdateAsync>>;

const platform = useSandbox();
const log = useLog();
const errors = () => log.filter(({ level }) => level === 'error').map(({ message }) => message);

let number = 0;

/** Goes the way of everything that the phone's service tells the package. */
function tell(context: Partial<typeof Updates.latestContext>) {
  number += 1;
  const now = { ...Updates.latestContext, ...context, sequenceNumber: number };
  Updates.emitTestStateChangeEvent({ context: now });
}

/** The phone's update service. */
const service = { hasUpdate: false, failure: '' };

async function checkForUpdate() {
  const { hasUpdate, failure } = service;
  tell({ isChecking: true });
  const checkError = failure ? new Error(failure) : undefined;
  const latestManifest = { extra: { expoClient: { version: '1.0.1' } } } as unknown as Manifest;
  tell({ isChecking: false, isUpdateAvailable: hasUpdate, latestManifest, checkError });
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

const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

describe('the first update that a version is offered', () => {
  const { appVersion } = settings;
  afterEach(() => void Object.assign(settings, { appVersion }));

  it('is fetched, whatever the service said before; no later one is', async () => {
    const { store } = await startStore({});
    /** Gives how many updates were fetched so far. */
    async function look() {
      store.dispatch({ type: APP_INITIALIZED });
      await settled();
      return download.mock.calls.length;
    }
    expect(await look()).toBe(0);
    service.failure = 'No expo-signature header specified';
    expect(await look()).toBe(0);
    expect(errors()).toEqual([`[Updates] Error while getting new update: ${service.failure}`]);

    Object.assign(service, { hasUpdate: true, failure: '' });
    expect([await look(), await look()]).toEqual([1, 1]);
    settings.appVersion = '1.1.0';
    expect([await look(), await look()]).toEqual([2, 2]);
    expect(reload).not.toHaveBeenCalled();
  });
});

describe('an investor who wants the newest app', () => {
  async function update() {
    const { store, until, countOf } = await startStore({});
    store.dispatch(updateAppBuildHandler.submit({}));
    const { formSubmitting, SUCCESS, FAILED } = updateAppBuildHandler;
    await until((state) => !formSubmitting(state));
    const toasts = getToasts(store.getState()).map(({ title }) => title);
    return { toasts, outcomes: [countOf(SUCCESS), countOf(FAILED)] };
  }

  it('learns that it is there already', async () => {
    expect(await update()).toEqual({
      toasts: ['Используется последняя версия'],
      outcomes: [1, 0],
    });
    expect(download).not.toHaveBeenCalled();
  });

  it('gets a newer script, and the app starts anew', async () => {
    service.hasUpdate = true;
    expect((await update()).toasts).toEqual(['Доступно новое обновление']);
    expect(download).toHaveBeenCalled();
    expect(reload).toHaveBeenCalledTimes(1);
  });

  it('is told after three attempts that it fails', async () => {
    service.failure = 'No expo-signature header specified';
    expect(await update()).toEqual({
      toasts: ['Ошибка при получении обновления'],
      outcomes: [1, 0],
    });
    const attempts = errors().filter((line) => line.startsWith('[Updates] Attempt'));
    expect(attempts).toEqual(['[Updates] Attempt 1', '[Updates] Attempt 2', '[Updates] Attempt 3']);
  });

  it.each([{ deprecating: '1.1.0' }, { min_supported: '1.1.0' }])(
    'is sent to the store when the version is behind %j',
    async (limits) => {
      Object.assign(platform.current.world.versions, limits);
      const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
      expect(await update()).toEqual({ toasts: [], outcomes: [0, 0] });
      expect(open).toHaveBeenCalledWith(settings.appStoreUrl);
      expect(phone.checkForUpdateAsync).not.toHaveBeenCalled();
    },
  );
});
