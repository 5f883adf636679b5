import { apiGetStatisticsV1 } from '#/api/analytics';

import { assembleDuck, simpleApiHandler } from '../framework';

export const PREFIX = 'statistics';

export const publicStatisticsHandler = simpleApiHandler(PREFIX, 'tolvaro', apiGetStatisticsV1);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [publicStatisticsHandler]);
