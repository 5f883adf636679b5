import { apiProfileInfo } from '#/api/profile';

import { simpleApiHandler } from '../framework';

export const PREFIX = 'tq_profile';

/** The investor's profile, such as their personal data and notification settings. */
export const infoHandler = simpleApiHandler(PREFIX, 'profile', apiProfileInfo);
