import type { NotificationDataRow } from '#/api/home';
import type { DataTableRow } from '#/components/widgets/DataTable/DataTable';
import { formatAmountText, formatDate, formatPercent } from '#/utils/format';
import { completeAddress } from '#/utils/platformAddress';

export function formatDataValue({ type, value }: NotificationDataRow): string {
  switch (type) {
    case 'amount':
      return formatAmountText(value);
    case 'percent':
      return formatPercent(value);
    case 'date':
      return formatDate(value);
    default:
      return String(value || '-');
  }
}

export function buildTableRow(row: NotificationDataRow, key: number): DataTableRow {
  const { title, type, value } = row;
  return type === 'url'
    ? { key, title, href: value ? completeAddress(String(value)) : undefined }
    : { key, title, value: formatDataValue(row) };
}
