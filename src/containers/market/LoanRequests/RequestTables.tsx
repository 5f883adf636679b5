import {
  STATUS_DONE,
  STATUS_WAITING,
  type LoanRequest,
  type LoanRequestStatus,
} from '#/api/market';
import type { DataTableRow } from '#/components/widgets/DataTable/DataTable';
import {
  formatAmountText,
  formatDate,
  formatDateTime,
  formatPercent,
  formatPercentExt,
  formatPercentLong,
  numWordForm,
} from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

import { TermsTable } from './TermsTable';

function reserveRows(
  { status }: LoanRequest,
  { investing }: LoanRequestStatus,
): readonly DataTableRow[] {
  const [date, sum] =
    status === STATUS_WAITING
      ? ['Дата резервирования', 'Сумма резервирования']
      : ['Дата инвестирования', 'Сумма инвестирования'];
  return investing
    ? [
        { title: date, value: formatDate(investing.date) },
        { title: sum, value: formatAmountText(investing.invested_amount) },
      ]
    : [];
}

function progressRows(request: LoanRequest): readonly DataTableRow[] {
  const { status, collected_percentage, collect_time, start_date } = request;
  if (status !== STATUS_WAITING) {
    const issued = { title: 'Собран', value: formatDateTime(start_date) };
    return [{ title: 'Статус', value: 'Выдан' }, ...(status === STATUS_DONE ? [issued] : [])];
  }
  const collected = formatPercentExt(collected_percentage, { multiply: 1, addSpace: false });
  return [
    { title: 'Статус', value: `На сборе (${collected})` },
    { title: 'Предельная дата сбора', value: formatDateTime(collect_time) },
  ];
}

const requestRows = (request: LoanRequest, own: LoanRequestStatus): readonly DataTableRow[] => [
  ...reserveRows(request, own),
  ...((request.company_investing_amount ?? 0) > 0
    ? [
        {
          title: 'Остаток в портфеле по компании',
          value: formatAmountText(request.company_investing_amount),
        },
      ]
    : []),
  { title: 'Рейтинг', value: RATINGS_MAP[request.rating] },
  { title: 'Ставка', value: formatPercentLong(request.interest_rate) },
  { title: 'Срок', value: numWordForm(request.term ?? 0, 'day') },
  ...progressRows(request),
];

const incomeRows = ({
  id,
  revenue,
  tax,
}: NonNullable<LoanRequestStatus['investing']>): readonly DataTableRow[] => [
  { title: 'Номер резерва', value: id },
  { title: 'Ожидаемый доход', value: formatAmountText(revenue) },
  { title: 'Ожидаемый НДФЛ', value: formatAmountText(tax) },
];

const riskRows = ({
  pd,
  ead,
  lgd,
  el,
}: NonNullable<LoanRequestStatus['rating']>): readonly DataTableRow[] => [
  {
    title: 'PD',
    value: formatPercent(pd),
    hint: 'Вероятность, с которой заемщик может оказаться в состоянии дефолта в течение года',
  },
  {
    title: 'EAD',
    value: formatPercent(ead),
    hint: 'Вероятный объем невыплаченного займа в случае дефолта',
  },
  {
    title: 'LGD',
    value: formatPercent(lgd),
    hint: 'Вероятная доля потерь EAD в случае дефолта',
  },
  { title: 'EL', value: formatPercent(el), hint: 'Уровень ожидаемых потерь в случае дефолта' },
];

const NOTHING: LoanRequestStatus = {};

/** The terms of a loan request, the investor's money in it, and the risk of the borrower. */
export function RequestTables({
  request,
  own = NOTHING,
}: {
  request: LoanRequest;
  /** What is only known of the request once its details are loaded. */
  own?: LoanRequestStatus;
}) {
  return (
    <>
      <TermsTable rows={requestRows(request, own)} />
      {own.investing && <TermsTable rows={incomeRows(own.investing)} />}
      {own.rating && <TermsTable rows={riskRows(own.rating)} />}
    </>
  );
}
