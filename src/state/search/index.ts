import { withDebounce } from '#/api/client/withDebounce';
import { apiPostGlobalSearch, type GlobalSearchResults } from '#/api/homeSearch';

import {
  assembleDuck,
  modalHandler,
  objectHandler,
  put,
  simpleFormHandler,
  type Step,
} from '../framework';

export const PREFIX = 'search';

/** Milliseconds without a further letter after which a text is searched for. */
const TYPING_PAUSE = 500;

export const searchResultsHandler = objectHandler<GlobalSearchResults>(PREFIX, 'results');

/** Each submit is one search. Use `searchFor`, which also makes the app forget the last one. */
export const searchFormHandler = simpleFormHandler(
  PREFIX,
  'form',
  withDebounce(apiPostGlobalSearch, TYPING_PAUSE),
  {
    *onSuccess({ data }): Step {
      yield* put(searchResultsHandler.update(data));
    },
  },
);

/**
 * Searches for a text. Without its record, the last search has no effect any more: neither does its late answer replace
 * the results, nor does its end hide the spinner.
 */
export const searchFor = (search: string) => ({
  ...searchFormHandler.update(),
  followedBy: [searchFormHandler.submit({ search })],
});

/** Removes the results, and drops the answer of a search that is still running. */
export const forgetSearch = () => ({
  ...searchFormHandler.update(),
  followedBy: [searchResultsHandler.update()],
});

/** The window in which the investor searches the app. */
export const searchModalHandler = modalHandler(PREFIX, 'modal', 'search_modal');

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  searchResultsHandler,
  searchFormHandler,
  searchModalHandler,
]);
