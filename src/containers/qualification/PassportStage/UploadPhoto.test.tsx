import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Directory, File, Paths } from 'expo-file-system';
import * as picker from 'expo-image-picker';
import { AppState, Platform, Text, type AppStateStatus } from 'react-native';

import { NativeWindow } from '#/components/windows/NativeWindow/NativeWindow';
import { setOs } from '#/platform/os';
import { getSharedSettings, infoHandler, sharedSettingsHandler } from '#/state/account';
import { APP_INITIALIZED, appStateHandler } from '#/state/app';
import { logout, tokenHandler } from '#/state/auth';
import { getToasts } from '#/state/framework/toasts';
import { onBothSystems } from '#test/onBothSystems';
import { renderScreen } from '#test/renderScreen';
import { settled, useLog } from '#test/testStore';

import { UploadPhoto } from './UploadPhoto';

jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => null,
  launchCameraAsync: jest.fn(),
  launchImageLibraryAsync: jest.fn(),
  requestCameraPermissionsAsync: jest.fn(),
  UIImagePickerPreferredAssetRepresentationMode: { Compatible: 'compatible' },
}));

const log = useLog();

/** Puts the app to the front or into the background. */
let turn: (state: AppStateStatus) => void;
beforeEach(() => {
  const listeners = new Set<(state: AppStateStatus) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  });
  turn = (state) => {
    AppState.currentState = state;
    listeners.forEach((listener) => listener(state));
  };
  turn('active');
  jest.mocked(picker.requestCameraPermissionsAsync).mockResolvedValue({ granted: true } as never);
});

const REFUSED = 'Для загрузки документов необходимо разрешить доступ к камере';

/** Makes a picture, as the phone's picker does. */
function makePhoto(name: string, folder = Paths.cache, content = 'photo') {
  folder.create({ idempotent: true, intermediates: true });
  const file = new File(folder, name);
  file.write(content);
  return file;
}

const resultOf = ({ uri }: File) =>
  ({ canceled: false, assets: [{ uri, width: 3, height: 4 }] }) as picker.ImagePickerResult;

async function open() {
  const onChange = jest.fn();
  const app = await renderScreen(
    {},
    <UploadPhoto name="main_page_id" text="Разворот" onChange={onChange} />,
  );
  const isExcused = () => appStateHandler.selector(app.store.getState()).disableAuthRevalidation;
  const press = (name: RegExp) => fireEvent.press(screen.getByRole('button', { name }));
  return { ...app, onChange, isExcused, press };
}

onBothSystems((system) => {
  it('a look into the gallery is excused until the app is in use again', async () => {
    let choose = (_: picker.ImagePickerResult) => {};
    jest
      .mocked(picker.launchImageLibraryAsync)
      .mockReturnValue(new Promise((resolve) => (choose = resolve)));
    const { press, isExcused, onChange } = await open();
    press(/^Разворот/);
    press(/^Сфотографировать/);
    await waitFor(() => expect(picker.launchImageLibraryAsync).toHaveBeenCalledTimes(1));
    expect(isExcused()).toBe(true);

    turn('background');
    const photo = makePhoto(`gallery-${system}.jpg`);
    await act(async () => choose(resultOf(photo)));
    expect(onChange).toHaveBeenCalledWith({ uri: photo.uri, width: 3, height: 4 });
    await act(() => settled());
    expect(isExcused()).toBe(true);
    turn('active');
    await waitFor(() => expect(isExcused()).toBe(false));
    expect(picker.launchCameraAsync).not.toHaveBeenCalled();
  });

  it('a window that is due while the gallery is open waits for its end on iOS', async () => {
    let cancel = () => {};
    jest.mocked(picker.launchImageLibraryAsync).mockReturnValue(
      new Promise((resolve) => {
        cancel = () => resolve({ canceled: true, assets: null });
      }),
    );
    const draw = (isWindowDue: boolean) => (
      <>
        <UploadPhoto name="main_page_id" text="Разворот" onChange={() => {}} />
        <NativeWindow isOpen={isWindowDue} animation="slide">
          <Text>Укажите e-mail</Text>
        </NativeWindow>
      </>
    );
    const { redraw } = await renderScreen({}, draw(false));
    fireEvent.press(screen.getByRole('button', { name: /^Разворот/ }));
    await waitFor(() => expect(picker.launchImageLibraryAsync).toHaveBeenCalled());
    redraw(draw(true));
    expect(screen.queryAllByText('Укажите e-mail')).toHaveLength(system === 'ios' ? 0 : 1);
    await act(async () => cancel());
    await screen.findByText('Укажите e-mail');
  });

  it('an investor who keeps the camera from the app is told what that means', async () => {
    const refusal = Object.assign(new Error('No'), { code: 'ERR_USER_REJECTED_PERMISSIONS' });
    jest
      .mocked(picker.requestCameraPermissionsAsync)
      .mockResolvedValue({ granted: false } as never);
    jest.mocked(picker.launchCameraAsync).mockRejectedValue(refusal);
    const { press, store, isExcused } = await open();
    press(/^Сфотографировать/);
    await waitFor(() => expect(getToasts(store.getState())[0]?.title).toBe(REFUSED));
    await waitFor(() => expect(isExcused()).toBe(false));
    expect(log.filter(({ level }) => level === 'error')).toEqual([]);
  });
});

it('a photo leaves the cache once another one is in its place or the stage is closed', async () => {
  const photos = [makePhoto('one.jpg'), makePhoto('own.jpg', Paths.document), makePhoto('two.jpg')];
  const exist = () => photos.map(({ uri }) => new File(uri).exists);
  const { press, onChange, unmount } = await open();
  for (const [index, photo] of photos.entries()) {
    jest.mocked(picker.launchImageLibraryAsync).mockResolvedValue(resultOf(photo));
    press(/^Разворот/);
    await waitFor(() => expect(onChange).toHaveBeenCalledTimes(index + 1));
    expect(exist()).toEqual([index === 0, true, true]);
  }
  unmount();
  // The second one isn't a copy, but the investor's own file.
  expect(exist()).toEqual([false, true, false]);
});

it('old Android versions open the camera, because their gallery may be missing', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(29);
  jest.mocked(picker.launchCameraAsync).mockResolvedValue({ canceled: true, assets: null });
  const { press, onChange } = await open();
  press(/^Разворот/);
  await waitFor(() => expect(picker.launchCameraAsync).toHaveBeenCalled());
  expect(onChange).not.toHaveBeenCalled();
});

const PICKED = new Directory(Paths.cache, 'ImagePicker');
const FROM_CHAT = new Directory('file:///sdcard/Android/data/mock/files');

/** Starts the app of an investor who was photographing a page of the passport when Android ended it. */
async function restart(awaited: { account_id?: number; since?: number } = {}) {
  const onChange = jest.fn();
  const app = await renderScreen(
    {},
    <UploadPhoto name="main_page_id" text="" onChange={onChange} />,
  );
  const awaited_photo = { account_id: 1017, page: 'main_page_id', since: 0, ...awaited };
  app.dispatch(sharedSettingsHandler.update({ awaited_photo }));
  app.dispatch(tokenHandler.update({ access: 'access' }));
  app.dispatch({ type: APP_INITIALIZED });
  await act(() => settled());
  // By the time when the passport stage opens, the investor has entered the PIN.
  app.dispatch(infoHandler.update({ data: { id: 1017 } as never }));
  return { ...app, chosen: () => onChange.mock.calls.flat() };
}

describe('after Android has ended the app while its camera was open', () => {
  beforeAll(() => setOs('android'));
  afterAll(() => setOs(undefined));
  const left = () =>
    [PICKED, FROM_CHAT].flatMap((folder) => (folder.exists ? folder.list() : [])).length;

  it('the photo is there, and no other file', async () => {
    makePhoto('older.jpg', PICKED);
    const photo = makePhoto('taken.jpg', PICKED);
    makePhoto('image-1.jpg', FROM_CHAT);
    const { chosen, store, unmount } = await restart();
    expect(chosen()).toEqual([{ uri: photo.uri }]);
    expect([photo.exists, left()]).toEqual([true, 1]);
    expect(getSharedSettings(store.getState()).awaited_photo).toBeUndefined();
    unmount();
    expect(left()).toBe(0);
  });

  it.each([
    ['of another investor', 'photo', { account_id: 2042 }],
    ['from before', 'photo', { since: 1e15 }],
    ['that was never taken', '', {}],
  ])('nobody gets a photo %s', async (_, content, awaited) => {
    makePhoto('taken.jpg', PICKED, content);
    const { chosen, dispatch } = await restart(awaited);
    expect(chosen()).toEqual([]);
    dispatch(logout());
    await waitFor(() => expect(left()).toBe(0));
  });
});

it('while the camera is open, the phone knows whose passport and which page it shows', async () => {
  const { press, store, dispatch } = await open();
  dispatch(infoHandler.update({ data: { id: 1017 } as never }));
  const awaited = () => getSharedSettings(store.getState()).awaited_photo;
  let noted: unknown;
  jest.mocked(picker.launchCameraAsync).mockImplementation(async () => {
    noted = awaited();
    return { canceled: true, assets: null };
  });
  press(/^Сфотографировать/);
  await waitFor(() => expect(noted).toMatchObject({ account_id: 1017, page: 'main_page_id' }));
  await waitFor(() => expect(awaited()).toBeUndefined());
});
