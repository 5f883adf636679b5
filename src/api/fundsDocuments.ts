import { addQuery } from '#/state/framework/loading/listQuery';

import { addressOf, apiGetRequest, type ApiResponse } from './client/request';

/** A document of the investor. The address may be a mere path on the platform's host. */
export type AccountDocument = { title: string; url: string };

/** Loads the investor's documents. Their list stands beside the answer's `data`, not in it. */
export const apiGetDocs = () =>
  apiGetRequest<ApiResponse & { docs?: readonly AccountDocument[] }>('/docs', {
    shape: { 'docs?': [{ title: '', 'url?': '' }] },
  });

type Query = Parameters<typeof addQuery>[1];

/** Has the platform send an archive of the investor's contracts by e-mail. */
export const apiGeTaxDeclarationArchive = (values: Query) =>
  apiGetRequest<ApiResponse>(addQuery('/docs/tax_declaration_docs', values));

/** Returns the address of a report, for `exportDocument`. The browser then asks for the report, not the app. */
export const getExportedDocumentUrl = (path: string, query: Query = {}) =>
  addressOf(addQuery(path, query));

/** The days of a report, such as "2026-12-31". */
type DateRangeQuery = { start_date: string; end_date: string };

export const apiExportRevenueReport = (query: DateRangeQuery) =>
  getExportedDocumentUrl('/docs/revenue_report', query);

export const apiExportCompanyRevenueReport = (query: DateRangeQuery) =>
  getExportedDocumentUrl('/docs/company_revenue_report', query);

export const apiExportAccountState = (query: Pick<DateRangeQuery, 'end_date'>) =>
  getExportedDocumentUrl('/docs/account_state', query);

export const apiExportTaxDeclarationInstruction = (query: { year: number }) =>
  getExportedDocumentUrl('/docs/tax_declaration_instruction', query);

export const apiExportYieldDataReport = () => getExportedDocumentUrl('/docs/yield_data_report');
