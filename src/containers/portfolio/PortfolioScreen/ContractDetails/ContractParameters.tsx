import type { ContractRiskRating, PortfolioContract } from '#/api/portfolioContract';
import { DataTable, type DataTableRow } from '#/components/widgets/DataTable/DataTable';
import {
  formatAmountText,
  formatDate,
  formatPercent,
  formatPercentLong,
  numWordForm,
  splitNumberWithDigestGroups,
} from '#/utils/format';
import { RATINGS_MAP } from '#/utils/ratings';

import { getStatusDisplayName } from '../contractStatus';

const ABOUT_NKD =
  'Накопленный процентный доход (до вычета НДФЛ). Будет получен при очередном платеже по займу или продаже.';

const formatCount = (count?: number) => splitNumberWithDigestGroups(count, 0);

function ordersOf(contract: PortfolioContract): DataTableRow[] {
  const { active_purchase_contracts_count: purchases, active_sell_contracts_count: sales } =
    contract;
  return [
    { title: 'Активных заявок на покупку', count: purchases },
    { title: 'Активных заявок на продажу', count: sales },
  ]
    .filter(({ count = 0 }) => count > 0)
    .map(({ title, count }) => ({ title, value: formatCount(count) }));
}

const contractRows = (contract: PortfolioContract): DataTableRow[] => [
  { title: 'Дата инвестиции', value: formatDate(contract.date) },
  { title: 'Сумма инвестиции', value: formatAmountText(contract.purchased_amount) },
  { title: 'Всего контрактов', value: formatCount(contract.contracts_count) },
  { title: 'Рейтинг', value: RATINGS_MAP[contract.rating] },
  { title: 'Ставка', value: formatPercentLong(contract.interest_rate) },
  { title: 'Срок', value: numWordForm(contract.term, 'day') },
  { title: 'Совокупный доход', value: formatAmountText(contract.profit) },
  { title: 'Процентный доход', value: formatAmountText(contract.paid_interest) },
  { title: 'Пени', value: formatAmountText(contract.paid_fine) },
  { title: 'Дата следующего платежа', value: formatDate(contract.next_payment_date) },
  { title: 'НПД', hint: ABOUT_NKD, value: formatAmountText(contract.nkd) },
  { title: 'Остаток долга', value: formatAmountText(contract.principal_debt) },
  { title: 'Статус', value: getStatusDisplayName(contract.status) },
  ...ordersOf(contract),
];

const loanRows = ({ id, loan_class, revenue, tax }: PortfolioContract): DataTableRow[] => [
  { title: 'Номер займа', value: `#${id}` },
  // A text, because `DataTable` shows the number 0 as "-".
  { title: 'Класс займа', value: String(loan_class || 0) },
  { title: 'Ожидаемый процентный доход', value: formatAmountText(revenue) },
  { title: 'Ожидаемый НДФЛ', value: formatAmountText(tax) },
];

const riskRows = (risk?: ContractRiskRating | null): DataTableRow[] => [
  { title: 'PD', value: formatPercent(risk?.pd) },
  { title: 'EAD', value: formatPercent(risk?.ead) },
  { title: 'LGD', value: formatPercent(risk?.lgd) },
  { title: 'EL', value: formatPercent(risk?.el) },
];

const Table = ({ rows }: { rows: DataTableRow[] }) => (
  <DataTable data={rows} boldValues alignValuesToRight noMargin />
);

export const ContractParameters = ({ contract }: { contract: PortfolioContract }) => (
  <>
    <Table rows={contractRows(contract)} />
    <Table rows={loanRows(contract)} />
  </>
);

export const ContractRisk = ({ risk }: { risk?: ContractRiskRating | null }) => (
  <Table rows={riskRows(risk)} />
);
