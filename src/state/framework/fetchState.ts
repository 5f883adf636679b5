import type { UnknownAction } from 'redux';

export type FetchState = 'new' | 'fetching' | 'ready';

/** A refetch counts as fetching, though the old data are still there. */
export function toFetchState(record?: { fetching?: boolean; ready?: boolean }): FetchState {
  if (record?.fetching) {
    return 'fetching';
  }
  return record?.ready ? 'ready' : 'new';
}

/** What a fetch without data reports; whoever waits for it may read the text. */
export const NO_RESPONSE = 'No response';
export const ACCESS_DENIED = 'Access denied';

export type FetchError = UnknownAction & { message: string; error?: unknown };
