import { apiGetProfileTariffs, apiProfileInfo } from '#/api/profile';

import { simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'tq_profile';

/**
 * The investor's profile, such as their personal data, bank details and notification settings. The module `account` has
 * an `infoHandler`, too, which tells who is signed in.
 */
export const infoHandler = simpleApiHandler(PREFIX, 'profile', apiProfileInfo);

export const getProfileInfo = infoHandler.selector;

/** The bank account that withdrawn money goes to. */
export const getCredentials = (state: StoreState) => getProfileInfo(state)?.credentials;

export const profileTariffsHandler = simpleApiHandler(PREFIX, 'tariffs', apiGetProfileTariffs);
