import type { UnknownAction } from 'redux';

export type FetchState = 'new' | 'fetching' | 'ready';

/** A refetch counts as fetching, though the old data are still there. */
export function toFetchState(record?: { fetching?: boolean; ready?: boolean }): FetchState {
  if (record?.fetching) {
    return 'fetching';
  }
  return record?.ready ? 'ready' : 'new';
}

export type FetchError = UnknownAction & { message: string; error?: unknown };
