import { getToken } from '#/api/client/token';
import { log } from '#/log';
import { hasPushPermission, notifyLater } from '#/platform/notifications';
import { os } from '#/platform/os';
import { savePicture } from '#/platform/photos';
import { isOwnAddress, withAccessToken } from '#/utils/platformAddress';

import { addToastError, call, modalHandler, put, simpleSagaHandler, type Step } from '../framework';

import { PREFIX } from './sbpPayment';

/** The window that says that a QR code has been saved. */
export const downloadQrCodeModalHandler = modalHandler(PREFIX, 'download_qr_modal');

const SAVED = { title: 'QR-код успешно загружен', body: 'QR-код находится в папке "Загрузки"' };

function* save(uri: string): Step {
  // The token is added here and not by the screen, because it may have expired since, and actions may be logged.
  const address = isOwnAddress(uri) ? withAccessToken(uri, yield* call(getToken)) : uri;
  yield* call(savePicture, { address, fileName: 'Tolvaro_QR_CODE.png', album: 'Download' });
  if (os() === 'ios') {
    if (!(yield* call(hasPushPermission))) {
      return;
    }
    yield* call(notifyLater, SAVED, 1);
  }
  yield* put(downloadQrCodeModalHandler.open());
}

let isSaving = false;

/** Saves the picture at `uri` among the phone's photos. A second save at the same time would write the same file. */
export const downloadQrCodeSagaHandler = simpleSagaHandler<{ uri: string }>(
  PREFIX,
  'download_qr',
  function* ({ value: { uri } }) {
    if (isSaving) {
      return;
    }
    isSaving = true;
    try {
      yield* save(uri);
    } catch (error) {
      log.error("[payment] the QR code can't be saved", error);
      yield* put(addToastError('Не удалось сохранить QR код'));
    } finally {
      isSaving = false;
    }
  },
);

export const downloadQrCode = downloadQrCodeSagaHandler.action;
