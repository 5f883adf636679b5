import { File, Paths } from 'expo-file-system';
import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';

import { onBothSystems } from '#test/onBothSystems';

import { askPhotosPermission, savePicture } from './photos';

jest.mock('expo-media-library', () => ({
  Album: Object.assign(jest.fn(), {
    get: jest.fn(async () => null),
    create: jest.fn(async () => ({})),
  }),
  Asset: { create: jest.fn(async () => ({})) },
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(),
}));

const FILE = 'file:///mock/cache/code.png';

async function save() {
  await savePicture({
    address: 'https://platform.example/qr',
    fileName: 'code.png',
    album: 'Download',
  });
  expect([...Paths.cache.list(), ...Paths.document.list()]).toEqual([]);
}

const answer = (accessPrivileges: 'all' | 'limited' | 'none') =>
  ({ granted: accessPrivileges !== 'none', accessPrivileges }) as never;

onBothSystems((system) => {
  it('asks for the permission only if it is needed, on Android for adding pictures alone', async () => {
    jest.mocked(getPermissionsAsync).mockResolvedValue(answer('none'));
    jest.mocked(requestPermissionsAsync).mockResolvedValue(answer('all'));
    expect(await askPhotosPermission()).toBe(true);
    expect(jest.mocked(requestPermissionsAsync).mock.calls).toEqual([[system === 'android']]);
    jest.mocked(getPermissionsAsync).mockResolvedValue(answer('all'));
    expect(await askPhotosPermission()).toBe(true);
    expect(requestPermissionsAsync).toHaveBeenCalledTimes(1);
  });

  it('puts a picture into a new album, and keeps no copy', async () => {
    jest.mocked(getPermissionsAsync).mockResolvedValue(answer('all'));
    jest.mocked(Album.create).mockImplementationOnce(async (name) => {
      expect(new File(FILE).exists).toBe(true);
      return new Album(name);
    });
    await save();
    expect(jest.mocked(Album.create).mock.calls).toEqual([['Download', [FILE]]]);
  });
});

it('on iPhones adds a picture to the album that exists', async () => {
  const album = new Album('7');
  jest.mocked(Album.get).mockResolvedValueOnce(album);
  jest.mocked(getPermissionsAsync).mockResolvedValue(answer('all'));
  await save();
  expect(jest.mocked(Asset.create).mock.calls).toEqual([[FILE, album]]);
  expect(Album.create).not.toHaveBeenCalled();
});

it('on iPhones saves a picture without an album if the app may see chosen photos only', async () => {
  jest.mocked(getPermissionsAsync).mockResolvedValue(answer('limited'));
  await save();
  expect(jest.mocked(Asset.create).mock.calls).toEqual([[FILE]]);
  expect(Album.get).not.toHaveBeenCalled();
});
