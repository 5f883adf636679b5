import { copyText } from '#/platform/clipboard';
import { share } from '#/platform/share';

import { addToastSuccess, call, put, simpleSagaHandler, type Step } from '../framework';

import { PREFIX } from './infoHandler';

type Copy = { value: { data?: string | null; successMessage?: string } };

/** Copies a text. If the clipboard doesn't take it, the phone's share sheet opens instead. */
export function* copyToClipboardSaga({ value: { data, successMessage } }: Copy): Step {
  if (!data) {
    return;
  }
  if (yield* call(copyText, data)) {
    yield* put(addToastSuccess(successMessage || 'Успешно скопировано!'));
  } else {
    yield* call(share, { message: data });
  }
}

export const copyToClipboardHandler = simpleSagaHandler(
  PREFIX,
  'copy_to_clipboard',
  copyToClipboardSaga,
);
