import { apiAccountInfo } from '#/api/profileAccount';
import { apiAccountUsersData } from '#/api/signIn';

import { simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'account';

/** Who is signed in. */
export const infoHandler = simpleApiHandler(PREFIX, 'info', apiAccountInfo);

/** The accounts that the investor may change to. */
export const userHandler = simpleApiHandler(PREFIX, 'users', apiAccountUsersData);

export const getPhone = (state: StoreState) => infoHandler.selector(state)?.phone;

export const getSegments = (state: StoreState) => infoHandler.selector(state)?.segments;

/** No value while nobody is signed in, or nobody knows yet who. */
export function getAccountId(state: StoreState): number | undefined {
  const id = infoHandler.selector(state)?.id;
  return id !== undefined && id > 0 ? id : undefined;
}
