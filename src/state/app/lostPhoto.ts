import { findLostPhoto } from '#/platform/lostPhoto';
import { deleteLeftCopies } from '#/platform/pickedCopies';

import { getAccountId } from '../account/infoHandler';
import {
  getSharedSettings,
  sharedSettingsHandler,
  type AwaitedPhoto,
} from '../account/sharedSettingsHandler';
import { getAccessToken } from '../auth';
import {
  call,
  change,
  changeNow,
  delay,
  objectHandler,
  put,
  select,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

import { PREFIX } from './appState';

type LostPhoto = AwaitedPhoto & { uri: string };

/**
 * The photo of a page of a passport that was taken while Android had ended the app. The passport stage takes it when it is
 * opened again. After another start of the app, the photo is gone.
 */
export const lostPhotoHandler = objectHandler<Partial<LostPhoto>>(PREFIX, 'lost_photo');

/** The lost photo, if it belongs to the investor who is signed in. */
export function getLostPhoto(state: StoreState): Partial<LostPhoto> | undefined {
  const photo = lostPhotoHandler.selector(state);
  return photo.uri && photo.account_id === getAccountId(state) ? photo : undefined;
}

/** Notes which page the investor is about to photograph, or with `undefined` that the app has got the photo. */
export const awaitPhotoHandler = simpleSagaHandler(
  PREFIX,
  'AWAIT_PHOTO',
  function* awaitPhoto({ value: page }: { value?: string }): Step {
    yield* change((state) => {
      const account_id = getAccountId(state);
      const awaited_photo =
        page && account_id ? { account_id, page, since: Date.now() } : undefined;
      return sharedSettingsHandler.update({ awaited_photo });
    });
    yield* put(lostPhotoHandler.update());
  },
);

/** Deletes what an earlier run of the app has left of the investor's files, except for a photo that was lost. */
export function* tidyFiles(): Step {
  // The first screen is drawn before the phone's packages for files are loaded.
  yield* delay(0);
  const { awaited_photo } = yield* select(getSharedSettings);
  const uri = awaited_photo && (yield* call(findLostPhoto, awaited_photo.since));
  yield* put(lostPhotoHandler.update(uri ? { ...awaited_photo, uri } : undefined));
  if (awaited_photo) {
    yield* put(sharedSettingsHandler.update({ awaited_photo: undefined }));
  }
  yield* call(deleteLeftCopies, uri);
}

/** Deletes the files of an investor who signs out. Open screens delete theirs when they close. */
export function* deleteFiles(): Step {
  // Every start of a visitor ends with a sign-out, too.
  if (yield* select(getAccessToken)) {
    yield* changeNow(sharedSettingsHandler.update({ awaited_photo: undefined }));
    yield* tidyFiles();
  }
}
