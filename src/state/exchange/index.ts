import { assembleDuck } from '../framework';

import {
  exchangeDomRecordsHandler,
  exchangeDomSummaryHandler,
  exchangeLoanPricesChartContextHandler,
  exchangeLoanPricesChartHandler,
  exchangeLoansOverviewHandler,
} from './depthOfMarket';
import { exchangeSummaryHandler, myRequestsHandler, PREFIX, requestsHandlerV2 } from './lists';
import { exchangeLoanBuyHandler, exchangeLoanSellHandler } from './orders';
import { exchangeLoanModalHandler, exchangeLoanModalState } from './orderWindow';
import {
  cancelExchangeRequestHandler,
  cancelledOrdersHandler,
  checkAllHandler,
  checkHandler,
  exchangeMyRequestsCancelModalFormHandler,
  exchangeMyRequestsStateHandler,
  switchModeHandler,
  uncheckAllHandler,
} from './ownOrders';
import {
  exchangeLoanBuyPreviewHandler,
  exchangeLoanSellPreviewHandler,
  handleExchangeLoanBuyFormChangedSaga,
  handleExchangeLoanSellFormChangedSaga,
  openWindowHandler,
} from './previews';

export * from './depthOfMarket';
export * from './lists';
export { nameLoan } from './orderOutcome';
export { exchangeLoanBuyHandler, exchangeLoanSellHandler, isOrderSent, salePrice } from './orders';
export * from './orderWindow';
export {
  cancelExchangeRequestHandler,
  exchangeMyRequestsCancelModalFormHandler,
  exchangeMyRequestsStateHandler,
  getCancelledOrders,
} from './ownOrders';
export {
  exchangeLoanBuyPreviewHandler,
  exchangeLoanSellPreviewHandler,
  openExchangeLoanModal,
  renewPreview,
} from './previews';

export const exchangeMyRequestsSwitchMode = switchModeHandler.action;
export const exchangeMyRequestsCheckAll = checkAllHandler.action;
export const exchangeMyRequestsUnCheckAll = uncheckAllHandler.action;
export const exchangeMyRequestsCheck = checkHandler.action;

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    requestsHandlerV2,
    exchangeSummaryHandler,
    myRequestsHandler,
    exchangeMyRequestsStateHandler,
    switchModeHandler,
    checkAllHandler,
    uncheckAllHandler,
    checkHandler,
    exchangeMyRequestsCancelModalFormHandler,
    cancelExchangeRequestHandler,
    cancelledOrdersHandler,
    exchangeLoanBuyHandler,
    exchangeLoanSellHandler,
    exchangeLoanBuyPreviewHandler,
    exchangeLoanSellPreviewHandler,
    exchangeLoanModalHandler,
    exchangeLoanModalState,
    openWindowHandler,
    exchangeLoansOverviewHandler,
    exchangeDomSummaryHandler,
    exchangeDomRecordsHandler,
    exchangeLoanPricesChartContextHandler,
    exchangeLoanPricesChartHandler,
  ],
  handleExchangeLoanBuyFormChangedSaga,
  handleExchangeLoanSellFormChangedSaga,
);
