/** What state modules and screens import from the framework. Rarely needed parts are imported from their own files. */
export { resetAccount } from './accountReset';
export {
  callApiSaga,
  handleCommonApiErrorsSafe,
  logNetworkError,
  type ApiErrorOptions,
} from './apiErrors';
export { asUnasked } from './fetchMarks';
export { assembleDuck } from './assembleDuck';
export { connectFunctionalComponent } from './binder/connectFunctionalComponent';
export type { ScreenLoad } from './binder/useLoads';
export { setupCollection, type BoundProps, type ConnectOptions } from './binder/options';
export { collectionApiHandler } from './collectionApiHandler';
export { createType } from './createType';
export { addLateModules, call, change, changeNow, delay, put, select, take } from './effects';
export {
  fetchAndSelectHandler,
  fetchUpdateAndSelectFromCollection,
  fetchUpdateAndSelectHandler,
  isWantOfData,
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
  forgetLoadedData,
  networkStateHandler,
  UNDEFINED_NETWORK_ERROR,
} from './globalFetchState';
export type { FieldName } from './form/fields';
export { modalFormHandler, simpleFormHandler } from './form/formHandlers';
export { FormSubmitError } from './form/FormSubmitError';
export { CHANGE as FORM_CHANGED } from './form/formState';
export { UNEXPECTED_FAILURE } from './form/messages';
export { isFormValid } from './form/selectors';
export { collectionItem } from './form/formUpdates';
export { listApiHandler, type ListApiHandler } from './listApiHandler';
export {
  buildListFilterQueryProps,
  type ListConfig,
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
export {
  alignWithChart,
  chartsRefreshHandler,
  simpleChartApiHandler,
  type ChartApiHandler,
} from './simpleChartApiHandler';
export { simpleSagaHandler } from './simpleSagaHandler';
export {
  addToast,
  addToastError,
  addToastInfo,
  addToastSuccess,
  addToastWarning,
  closeConnectionToast,
  closeToast,
  getToasts,
  isConnectionToastShown,
} from './toasts';
export type { Selector, Step, StoreState } from './types';
export { whenAsked } from './whenAsked';
