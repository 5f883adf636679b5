import type { UnknownAction } from 'redux';

/** "new" until an answer has been stored, even after a failed fetch; "fetching" also while stored data are replaced. */
export type FetchState = 'new' | 'fetching' | 'ready';

export function toFetchState(record?: { fetching?: boolean; ready?: boolean }): FetchState {
  if (record?.fetching) {
    return 'fetching';
  }
  return record?.ready ? 'ready' : 'new';
}

/** Errors that a handler reports itself, when there is no answer whose text it could take. */
export const NO_RESPONSE = 'No response';
export const ACCESS_DENIED = 'Access denied';

export type FetchError = UnknownAction & { message: string; error?: unknown };
