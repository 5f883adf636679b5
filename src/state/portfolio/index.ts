import { assembleDuck } from '../framework';

import { cancelRestructFormHandler } from './cancelRestruct';
import { PREFIX } from './prefix';

export { cancelRestructFormHandler } from './cancelRestruct';
export { PREFIX } from './prefix';

export const { reducer, rootSaga } = assembleDuck(PREFIX, [cancelRestructFormHandler]);
