import {
  apiGetRequest,
  apiPostRequest,
  type ApiResponse,
  apiPublicGetRequest,
} from './client/request';
import type { SmsId } from './signIn';

/** What the investor typed, in roubles. */
type Amount = { amount: number | string };

/** Opens the page where a card pays. */
export const apiAcquiringRequest = (values: Amount) =>
  apiPostRequest<ApiResponse<{ url?: string }>>('/account/acquiring/request', values);

export type SbpConfiguration = { recommended_amount?: readonly { amount: number }[] };

export const apiSBPConfigurationRequest = () =>
  apiGetRequest<ApiResponse<SbpConfiguration>>('/account/sbp/configuration');

/** Gives the payment as a QR picture, and as an address for a bank's app on this phone. */
export const apiSBPRequest = (values: Amount) =>
  apiPostRequest<ApiResponse<{ image_url?: string; url?: string }>>('/account/sbp/request', values);

/** The id stands for a code that the investor has confirmed. */
export const apiWithdrawRequest = (values: Amount & { sms_id?: SmsId }) =>
  apiPostRequest<ApiResponse>('/account/withdraw', values);

export enum CurrencyType {
  RUB = 'rub',
  EUR = 'eur',
  USD = 'usd',
}

/** What a unit of each currency costs, in roubles. */
export type CurrencyConverterMap = Readonly<Partial<Record<CurrencyType, number>>>;

export const apiGetCurrenciesConverterMap = () =>
  apiPublicGetRequest<ApiResponse<CurrencyConverterMap>>('/public/currencies');
