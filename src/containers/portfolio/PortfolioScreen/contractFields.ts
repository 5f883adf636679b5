import type { PortfolioContract } from '#/api/portfolioContract';
import { RATING_FIELD } from '#/components/lists/CardsList/loanFields';
import type { CardsListField } from '#/utils/cardsList';

import { getStatusDisplayName, statusDisplayMap } from './contractStatus';

/** The statuses that the filter offers. "waiting" is left out, because its name is the same as that of "active". */
const STATUSES = Object.keys(statusDisplayMap).filter((status) => status !== 'waiting');

/** The fields by which the platform searches, sorts and filters contracts. */
export const CONTRACT_FIELDS: readonly CardsListField<PortfolioContract>[] = [
  { name: 'company', title: 'Компания', searchable: true },
  { name: 'date', title: 'Дата инвестиции', sort: true, sortTitle: 'дате инвестиций' },
  {
    name: 'next_payment_date',
    title: 'Дата следующего платежа',
    sort: true,
    sortTitle: 'дате следующего платежа',
  },
  { name: 'amount', title: 'Сумма инвестиции', sort: true, sortTitle: 'сумме инвестиции' },
  {
    name: 'interest_rate',
    title: 'Эффективная ставка',
    sort: true,
    sortTitle: 'эффективной ставке',
  },
  RATING_FIELD,
  {
    name: 'status',
    title: 'Статус',
    sort: true,
    sortTitle: 'статусу',
    filterType: 'multi-check',
    filterValues: STATUSES,
    renderFilterItem: (status) => getStatusDisplayName(String(status)),
  },
];
