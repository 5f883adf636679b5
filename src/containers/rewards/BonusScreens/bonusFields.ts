import type { BonusProgram } from '#/api/rewards';
import { compareContractsByDate } from '#/containers/market/LoanRequests/compareContractsByDate';
import type { CardsListField } from '#/utils/cardsList';

const STATUSES: Readonly<Record<string, string>> = { active: 'Действует', archive: 'Архив' };

export const isRunning = ({ status }: BonusProgram) => status === 'active';

export const getStatusName = (program: BonusProgram) =>
  STATUSES[isRunning(program) ? 'active' : 'archive'];

/** The fields by which bonus programmes are sorted and filtered. */
export const BONUS_FIELDS: readonly CardsListField<BonusProgram>[] = [
  {
    name: 'collect_time',
    title: 'Дата сбора',
    sort: true,
    sortTitle: 'дате',
    customCompare: compareContractsByDate,
  },
  { name: 'bonus_rate', title: 'Бонусная ставка', sort: true, sortTitle: 'ставке' },
  { name: 'bonus_limit', title: 'Бонусный лимит', sort: true, sortTitle: 'лимиту' },
  {
    name: 'status',
    title: 'Статус',
    // The platform has several words for a programme that has ended.
    selector: (_, program) => (isRunning(program) ? 'active' : 'archive'),
    filterType: 'multi-check',
    filterValues: Object.keys(STATUSES),
    renderFilterItem: (status) => STATUSES[String(status)] ?? '',
  },
];
