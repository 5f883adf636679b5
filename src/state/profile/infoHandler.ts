import { apiProfileInfo } from '#/api/profile';

import { simpleApiHandler } from '../framework';

import { PREFIX } from './prefix';

/** What the platform keeps about the investor. */
export const infoHandler = simpleApiHandler(PREFIX, 'profile', apiProfileInfo);
