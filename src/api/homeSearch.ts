import { buildListQueryProps, type ListQueryProps } from '#/state/framework/loading/listQuery';

import { apiGetRequest, type ApiResponse } from './client/request';
import { apiGetExchangeRequestsV2, type MarketRequestV2 } from './marketExchange';
import { apiProfileFaqList, type FaqItem } from './support';

/** A button that leads to a screen of the app or to an outside address, as the platform describes it. */
export type AppRouteItem = {
  title: string;
  /** "screen" or "external". */
  route_type: string;
  /** The name of a route with its parameters, such as "market?tab_id=requests", or a whole address. */
  route_path: string;
};

/** What a search has found. It is empty until the first answer. */
export type GlobalSearchResults = {
  screens?: readonly AppRouteItem[];
  actions?: readonly AppRouteItem[];
  /** Loans of which contracts are for sale. */
  exchanges?: readonly MarketRequestV2[];
  faq?: readonly FaqItem[];
  /** True if no part of the search could be carried out. */
  hasFailed?: boolean;
};

/** How many results of each kind are shown. */
const LIMIT = 5;

const SHORTEST_SEARCH = 2;

const UI_SEARCH = '/account/ui/search?platform=mobile';

type UiItems = Pick<GlobalSearchResults, 'screens' | 'actions'>;

/** Finds screens of the app, and what can be done in it. */
export const apiSearchUiItems = (query?: ListQueryProps) =>
  apiGetRequest<ApiResponse<UiItems>>(query ? query.resolveUrl(UI_SEARCH) : UI_SEARCH, {
    shape: { 'data?': { 'screens?': [{ title: '' }], 'actions?': [{ title: '' }] } },
  });

/** The answer to a part of the search; undefined if that has failed, even for want of access. */
async function answerTo<Data>(request: Promise<ApiResponse<Data> | undefined>) {
  try {
    const answer = await request;
    return answer?.status === 'OK' ? answer : undefined;
  } catch {
    return undefined;
  }
}

/** Searches the whole app. What can't be searched is missing in the results. */
export async function apiPostGlobalSearch({
  search = '',
}: {
  search?: string;
}): Promise<ApiResponse<GlobalSearchResults>> {
  if (search.length < SHORTEST_SEARCH) {
    return { status: 'OK', data: {} };
  }
  const query = buildListQueryProps({ offset: 0, limit: LIMIT }, { search });
  const [ui, offers, answers] = await Promise.all([
    answerTo(apiSearchUiItems(query)),
    answerTo(apiGetExchangeRequestsV2(query)),
    answerTo(apiProfileFaqList(query)),
  ]);
  const { screens = [], actions = [] } = ui?.data ?? {};
  const { data: exchanges = [] } = offers ?? {};
  const { data: faq = [] } = answers ?? {};
  const hasFailed = !ui && !offers && !answers;
  return { status: 'OK', data: { screens, actions, exchanges, faq, hasFailed } };
}
