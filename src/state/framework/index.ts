/** What state modules and screens import from the framework. Rarely needed parts are imported from their own files. */
export { resetAccount } from './store/accountReset';
export {
  callApiSaga,
  handleCommonApiErrorsSafe,
  logNetworkError,
  type ApiErrorOptions,
} from './loading/apiErrors';
export { asUnasked } from './loading/fetchMarks';
export { assembleDuck } from './store/assembleDuck';
export { connectFunctionalComponent } from './binder/connectFunctionalComponent';
export {
  setupCollection,
  type BoundProps,
  type ConnectOptions,
  type ScreenLoad,
} from './binder/options';
export { collectionApiHandler } from './loading/collectionApiHandler';
export { createType } from './store/createType';
export {
  addLateModules,
  call,
  change,
  changeNow,
  delay,
  delayInSession,
  put,
  select,
  take,
} from './store/effects';
export {
  fetchAndSelectHandler,
  fetchUpdateAndSelectFromCollection,
  fetchUpdateAndSelectHandler,
  selectFromCollection,
} from './loading/fetchAndSelect';
export {
  DEFAULT_FETCH_AND_SELECT_OPTIONS,
  evaluateDelayFromConfig,
  type FetchAndSelectOptions,
} from './loading/fetchOptions';
export type { FetchState } from './loading/fetchState';
export {
  CLEAR_FETCH_STATE,
  clearGlobalFetchStates,
  forgetLoadedData,
  networkStateHandler,
  UNDEFINED_NETWORK_ERROR,
} from './loading/globalFetchState';
export type { FieldName } from './form/fields';
export { modalFormHandler, simpleFormHandler } from './form/formHandlers';
export { FormSubmitError } from './form/FormSubmitError';
export { CHANGE as FORM_CHANGED } from './form/formState';
export { UNEXPECTED_FAILURE } from './form/messages';
export { isFormValid } from './form/selectors';
export { collectionItem } from './form/formUpdates';
export { listApiHandler, type ListApiHandler } from './loading/listApiHandler';
export {
  buildListFilterQueryProps,
  type ListConfig,
  type ListPaging,
  type ListQueryProps,
} from './loading/listQuery';
export { ListHandlerMode } from './loading/listState';
export { listen, onEvery } from './store/listeners';
export { modalHandler } from './store/modalHandler';
export { objectHandler } from './store/objectHandler';
export { persistedHandler } from './store/persistedHandler';
export { REDIRECT_TO_LOGIN, redirectToLogin } from './router';
export { simpleApiHandler } from './loading/simpleApiHandler';
export {
  alignWithChart,
  chartsRefreshHandler,
  simpleChartApiHandler,
  type ChartApiHandler,
} from './loading/simpleChartApiHandler';
export { simpleSagaHandler } from './store/simpleSagaHandler';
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
export type { Selector, Step, StoreState } from './store/types';
export { isWantOfData } from './store/wantOfData';
export { whenAsked } from './store/whenAsked';
