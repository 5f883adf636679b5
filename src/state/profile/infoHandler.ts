import { apiProfileInfo } from '#/api/profile';

import { simpleApiHandler } from '../framework';

export const PREFIX = 'tq_profile';

/** What the platform keeps about the investor. */
export const infoHandler = simpleApiHandler(PREFIX, 'profile', apiProfileInfo);
