import type { UnknownAction } from 'redux';

/** "new" until an answer has been stored, even after a failed fetch; "fetching" also while data are fetched again. */
export type FetchState = 'new' | 'fetching' | 'ready';

export function toFetchState(record?: { fetching?: boolean; ready?: boolean }): FetchState {
  if (record?.fetching) {
    return 'fetching';
  }
  return record?.ready ? 'ready' : 'new';
}

/** Error texts of fetches without an answer: none came in time, or there was no access token. */
export const NO_RESPONSE = 'No response';
export const ACCESS_DENIED = 'Access denied';

export type FetchError = UnknownAction & { message: string; error?: unknown };
