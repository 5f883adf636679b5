import { apiPublicGetRequest, type ApiResponse } from './client/request';

export enum CurrencyType {
  RUB = 'rub',
  EUR = 'eur',
  USD = 'usd',
}

/** What a unit of each currency costs, in roubles. */
export type CurrencyConverterMap = Readonly<Partial<Record<CurrencyType, number>>>;

export const apiGetCurrenciesConverterMap = () =>
  apiPublicGetRequest<ApiResponse<CurrencyConverterMap>>('/public/currencies');
