import { apiGetPublicNewsV1, apiGetPublicSingleNewsV1 } from '#/api/homeNews';

import { assembleDuck, collectionApiHandler, simpleApiHandler } from '../framework';

export const PREFIX = 'news';

/** The latest articles. */
export const newsHandler = simpleApiHandler(PREFIX, 'list', apiGetPublicNewsV1);

/** Whole articles, by their ids. */
export const singleNewsHandler = collectionApiHandler(
  PREFIX,
  'news_single',
  apiGetPublicSingleNewsV1,
);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [newsHandler, singleNewsHandler]);
