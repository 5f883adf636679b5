import { apiAccountInfo } from '#/api/profileAccount';
import { apiAccountUsersData } from '#/api/signIn';

import { simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'account';

/**
 * The account that is signed in: its id, the investor's name and how to reach them. The module `profile` has an
 * `infoHandler`, too, with what the investor can change in their settings.
 *
 * No toast tells of a failed load: the start counts its attempts on the screen, and most screens only lack the tariff's name.
 */
export const infoHandler = simpleApiHandler(PREFIX, 'info', apiAccountInfo, {
  errorHandler: { allowFeedback: false },
});

/** The accounts that the investor may change to. */
export const userHandler = simpleApiHandler(PREFIX, 'users', apiAccountUsersData);

/**
 * The account that is signed in, as far as it is known. A global reset empties `infoHandler` until its data are loaded
 * again. Tasks that need the account meanwhile, for example to save a setting, find the last known data here.
 */
export const getAccountInfo = (state: StoreState) =>
  infoHandler.selector(state) ?? infoHandler.selector(infoHandler.showLast(state));

export const getPhone = (state: StoreState) => getAccountInfo(state)?.phone;

export const getSegments = (state: StoreState) => getAccountInfo(state)?.segments;

/** The id of the account that is signed in, or undefined until its data are loaded for the first time. */
export function getAccountId(state: StoreState): number | undefined {
  const id = getAccountInfo(state)?.id;
  return id !== undefined && id > 0 ? id : undefined;
}
