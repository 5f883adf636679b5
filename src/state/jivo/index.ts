import { assembleDuck } from '../framework';

import { jivoStateFormHandler, jivoStateHandler, PREFIX } from './chatState';
import { jivoHostInfoHandler, jivoMessagesHandler, jivoUnreadMessagesHandler } from './messages';

export {
  getJivoState,
  jivoStateFormHandler,
  jivoStateHandler,
  pickWidgetEntries,
  PREFIX,
  updateJivoState,
  WIDGET_ENTRY,
  type JivoWidgetState,
} from './chatState';
export {
  getUnreadCount,
  jivoHostInfoHandler,
  jivoMessagesHandler,
  jivoUnreadMessagesHandler,
} from './messages';

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  jivoStateHandler,
  jivoStateFormHandler,
  jivoHostInfoHandler,
  jivoMessagesHandler,
  jivoUnreadMessagesHandler,
]);
