import type { DataTableRow } from '#/components/widgets/DataTable/DataTable';
import type { Company } from '#/state/wizard';

/** A sole proprietor is a person, and has no director. */
export const isProprietor = ({ type }: Company) => type === 'INDIVIDUAL';

/** What the investor can check their company by. */
export function companyRows(company: Company): DataTableRow[] {
  const { name, management, address, inn, kpp, ogrn } = company;
  return [
    isProprietor(company)
      ? { key: 'director', title: 'ИП', value: name?.full }
      : { key: 'director', title: 'Директор', value: management?.name },
    { key: 'address', title: 'Адрес', value: address?.value },
    { key: 'inn', title: 'ИНН', value: inn },
    { key: 'kpp', title: 'КПП', value: kpp },
    { key: 'ogrn', title: 'ОГРН', value: ogrn },
  ];
}
