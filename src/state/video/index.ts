import { apiGetPublicVideo } from '#/api/homeNews';

import { assembleDuck, simpleApiHandler } from '../framework';

export const PREFIX = 'video';

/** The platform's videos. No screen shows them yet. */
export const videoHandler = simpleApiHandler(PREFIX, 'videoList', apiGetPublicVideo);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [videoHandler]);
