import { apiAccountInfo } from '#/api/profileAccount';
import { apiAccountUsersData } from '#/api/signIn';

import { simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'account';

/** The account that is signed in: its id, the investor's name and how to reach them. */
export const infoHandler = simpleApiHandler(PREFIX, 'info', apiAccountInfo);

/** The accounts that the investor may change to. */
export const userHandler = simpleApiHandler(PREFIX, 'users', apiAccountUsersData);

export const getPhone = (state: StoreState) => infoHandler.selector(state)?.phone;

export const getSegments = (state: StoreState) => infoHandler.selector(state)?.segments;

/** The id of the account that is signed in, or undefined while its data aren't loaded. */
export function getAccountId(state: StoreState): number | undefined {
  const id = infoHandler.selector(state)?.id;
  return id !== undefined && id > 0 ? id : undefined;
}
