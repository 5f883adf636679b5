import { isFailedRequest } from '#/api/client/errors';
import { SessionEndedError } from '#/api/client/session';
import { apiSimpleUpload } from '#/api/profile';
import { log } from '#/log';
import type { LocalFile } from '#/platform/formFile';

import { call, type Step } from '../framework';

/** The id of the stored document, or what the platform says of a failure. */
export type UploadResult = { status: string; id?: number; error?: string };

/** Returns the reason that the platform gives for a failed upload, if it gives one. */
function reasonOf(error: unknown): string | undefined {
  const body = isFailedRequest(error) ? error.response?.data : undefined;
  const { detail } = (body ?? {}) as { detail?: unknown };
  return typeof detail === 'string' ? detail : undefined;
}

/**
 * Uploads one file as a document of the kind `key`. A failed upload throws nothing, but one whose session has ended does:
 * whoever waited for it is gone, and the next investor must hear nothing of it.
 */
export function* uploadFileSaga(file: LocalFile, key: string): Step<UploadResult> {
  try {
    const answer = yield* call(apiSimpleUpload, file, key);
    if (!answer) {
      throw new Error('The upload was not answered');
    }
    if (answer.status !== 'OK') {
      return answer;
    }
    const id = answer.documents?.[key]?.[0];
    return id === undefined
      ? { status: 'error', error: 'Не удалось загрузить файл' }
      : { status: 'OK', id };
  } catch (error) {
    if (error instanceof SessionEndedError) {
      throw error;
    }
    log.error('SUBMIT uploadFileSaga error', error);
    return { status: 'error', error: reasonOf(error) };
  }
}
