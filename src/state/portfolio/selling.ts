import {
  apiPortfolioBatchSellContracts,
  apiPortfolioBatchSellContractsPreview,
  type BatchSellRequest,
} from '#/api/portfolioSelling';
import { navigateBackFrom } from '#/routing/navigate';
import { hasSelected, isSelected, withoutThose } from '#/utils/selection';

import { accountHandler } from '../account';
import { ORDER_POSSIBLY_DONE } from '../exchange/orderOutcome';
import {
  addToastSuccess,
  buildListFilterQueryProps,
  call,
  change,
  modalFormHandler,
  put,
  select,
  simpleApiHandler,
  simpleSagaHandler,
  type ListConfig,
  type Step,
  type StoreState,
} from '../framework';

import { PREFIX } from './charts';
import { portfolioContractsHandler } from './contracts';
import {
  choiceHandlers,
  filterForMode,
  portfolioSellStateHandler,
  SELLABLE,
  type ViewMode,
} from './saleChoice';

/*
 * Selling many contracts at once. The investor chooses them in the list of contracts, which is in sell mode meanwhile.
 */

const { selector: getSelling, update } = portfolioSellStateHandler;

function* switchMode({ value: { mode } }: { value: { mode: ViewMode } }): Step {
  const { viewMode, oldFiltrationOptions } = yield* select(getSelling);
  if (mode === 'view') {
    yield* put(update());
    if (oldFiltrationOptions) {
      yield* put(portfolioContractsHandler.updateConfig({ filter: oldFiltrationOptions }));
    }
  } else if (mode === 'sell' && viewMode !== 'sell') {
    const { filter = [] } = yield* select(portfolioContractsHandler.configSelector);
    const others = filter.filter(({ field }) => field !== 'status');
    // What was chosen for an earlier sale mustn't be offered again.
    yield* put(forgetPreview());
    yield* put(update({ oldFiltrationOptions: filter, viewMode: 'sell' }));
    yield* put(portfolioContractsHandler.updateConfig({ filter: filterForMode(others, 'sell') }));
  }
}

const switchModeHandler = simpleSagaHandler(PREFIX, 'contracts_batch_sell_switch', switchMode);

/** Begins to choose contracts for a sale (mode "sell"), or ends that and forgets the choice (mode "view"). */
export const portfolioSwitchSellMode = switchModeHandler.action;

/** Everything that the platform needs to know for a sale. */
type Sale = { body: BatchSellRequest; list: Pick<ListConfig, 'search' | 'filter'> };

/**
 * Reads what the investor has chosen. Returns nothing while the list has no search and filters: a global reset removes
 * them for a moment, and "Выбрать все" would then mean the whole portfolio.
 */
function readSale(state: StoreState): Sale | undefined {
  const { viewMode, config, basePrice, selected_loan_ids, inverse } = getSelling(state);
  const { search, filter } = portfolioContractsHandler.configSelector(state);
  const isReady = viewMode === 'sell' && filter?.some(({ field }) => field === SELLABLE.field);
  return isReady
    ? {
        body: { config, default_price: basePrice || 1, selected_loan_ids, inverse },
        list: { search, filter },
      }
    : undefined;
}

/** Whether the app knows what the investor wants to sell, so that a preview can be requested. */
export const isSaleKnown = (state: StoreState) => readSale(state) !== undefined;

function* previewSale() {
  const sale = yield* select(readSale);
  if (!sale) {
    return { status: 'OK' };
  }
  const query = buildListFilterQueryProps(sale.list);
  const answer = yield* call(apiPortfolioBatchSellContractsPreview, sale.body, query);
  return answer && { ...answer, sale };
}

/** What a sale would bring, and the sale itself. `renewSalePreview` loads it. */
export const portfolioContractsBatchSellPreviewHandler = simpleApiHandler(
  PREFIX,
  'contracts_batch_sell_preview',
  previewSale,
  {
    selectResult: (answer) =>
      'sale' in answer && answer.data ? { ...answer.data, sale: answer.sale } : null,
  },
);

/** Removes the preview and ignores answers that are on their way, because they belong to an earlier choice. */
const forgetPreview = () => portfolioContractsBatchSellPreviewHandler.update();

export const renewSalePreview = () => ({
  ...forgetPreview(),
  followedBy: [portfolioContractsBatchSellPreviewHandler.fetchUpdate()],
});

/**
 * Returns the sale whose figures the investor sees. There is none if nothing can be sold, if it is sold already, or if
 * the platform hasn't said how many contracts it would sell.
 */
export function getPreviewedSale(state: StoreState): Sale | undefined {
  const preview = portfolioContractsBatchSellPreviewHandler.selector(state);
  const isOpen = getSelling(state).viewMode === 'sell';
  return isOpen && preview?.loans_count ? preview.sale : undefined;
}

const urlOf = ({ list }: Sale) => buildListFilterQueryProps(list).resolveUrl('');

/** Takes sold loans out of the choice, also their prices. Sell mode ends if nothing else was chosen. */
const forgetSold = (sale: Sale) =>
  change((state) => {
    const sold = { ids: sale.body.selected_loan_ids, inverse: sale.body.inverse };
    const now = readSale(state);
    if (sold.inverse && now && urlOf(now) !== urlOf(sale)) {
      // The investor is choosing among other loans by now. Sold ones aren't offered there any more.
      return undefined;
    }
    const { selected_loan_ids: ids, inverse, config } = getSelling(state);
    const left = withoutThose({ ids, inverse }, sold);
    return hasSelected({ ids, inverse }) && !hasSelected(left)
      ? portfolioSwitchSellMode({ mode: 'view' })
      : update({
          selected_loan_ids: left.ids,
          inverse: left.inverse,
          config: config.filter(({ loan_id }) => !isSelected(sold, loan_id)),
        });
  });

/** Puts up for sale exactly what the last preview was about, whatever has changed in the list since. */
export const portfolioContractsBatchSellHandler = modalFormHandler(
  PREFIX,
  'contracts_batch_sell_form',
  async (sale: Sale | undefined) =>
    sale && apiPortfolioBatchSellContracts(sale.body, buildListFilterQueryProps(sale.list)),
  {
    apiConvertValues: (_: object) => select(getPreviewedSale),
    // A press may come before the screen shows that there is nothing to sell any more. It sends nothing.
    onBeforeSubmit: (sale) => sale,
    *onSuccess(_, sale, isThere): Step {
      yield* put(addToastSuccess('Заявки на продажу успешно выставлены'));
      if (sale && !isThere) {
        yield* forgetSold(sale);
      }
    },
    *moveOn(): Step {
      yield* put(portfolioSwitchSellMode({ mode: 'view' }));
      navigateBackFrom('portfolio-batch-sell');
    },
    // The preview is loaded anew, too, so that no old figures invite the investor to sell the same again.
    settledBy: [portfolioContractsHandler, accountHandler],
    lostText: ORDER_POSSIBLY_DONE,
    title: 'Массовая продажа',
    echo: true,
  },
);

export const sellingHandlers = [
  ...choiceHandlers,
  switchModeHandler,
  portfolioContractsBatchSellPreviewHandler,
  portfolioContractsBatchSellHandler,
];
