/** What state modules and screens are made with. */
export { resetAccount } from './accountReset';
export {
  callApiSaga,
  handleCommonApiErrorsSafe,
  logNetworkError,
  type ApiErrorOptions,
} from './apiErrors';
export { assembleDuck } from './assembleDuck';
export { collectionApiHandler } from './collectionApiHandler';
export { createType } from './createType';
export { call, change, delay, put, select, take } from './effects';
export {
  fetchAndSelectHandler,
  fetchUpdateAndSelectFromCollection,
  fetchUpdateAndSelectHandler,
  selectFromCollection,
} from './fetchAndSelect';
export {
  DEFAULT_FETCH_AND_SELECT_OPTIONS,
  evaluateDelayFromConfig,
  type FetchAndSelectOptions,
} from './fetchOptions';
export type { FetchState } from './fetchState';
export {
  CLEAR_FETCH_STATE,
  clearGlobalFetchStates,
  networkStateHandler,
  UNDEFINED_NETWORK_ERROR,
} from './globalFetchState';
export { listApiHandler } from './listApiHandler';
export {
  buildListFilterQueryProps,
  type ListConfig,
  type ListFilter,
  type ListPaging,
  type ListQueryProps,
} from './listQuery';
export { ListHandlerMode } from './listState';
export { listen, onEvery } from './listeners';
export { modalHandler } from './modalHandler';
export { objectHandler } from './objectHandler';
export { persistedHandler } from './persistedHandler';
export { REDIRECT_TO_LOGIN, redirectToLogin } from './router';
export { simpleApiHandler } from './simpleApiHandler';
export { simpleSagaHandler } from './simpleSagaHandler';
export {
  addToast,
  addToastError,
  addToastInfo,
  addToastSuccess,
  addToastWarning,
  closeToast,
  getToasts,
} from './toasts';
export type { Selector, Step, StoreState } from './types';
