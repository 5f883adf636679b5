import {
  apiGetRequest,
  apiPostRequest,
  type ApiResponse,
  apiPublicGetRequest,
} from './client/request';
import type { SmsId } from './signIn';

/** An amount in roubles, as the investor typed it. */
type Amount = { amount: number | string };

/** Begins a top-up by card. The answer has the address of the page where the investor pays. */
export const apiAcquiringRequest = (values: Amount) =>
  apiPostRequest<ApiResponse<{ url?: string }>>('/account/acquiring/request', values, {
    shape: { 'data?': { 'url?': '' } },
  });

export type SbpConfiguration = { recommended_amount?: readonly { amount: number }[] };

export const apiSBPConfigurationRequest = () =>
  apiGetRequest<ApiResponse<SbpConfiguration>>('/account/sbp/configuration', {
    shape: { 'data?': { 'recommended_amount?': [{ amount: 0 }] } },
  });

/**
 * Begins a top-up by the faster-payments system. The answer has a QR picture for another device, and an address that
 * opens the bank's app on this phone.
 */
export const apiSBPRequest = (values: Amount) =>
  apiPostRequest<ApiResponse<{ image_url?: string; url?: string }>>(
    '/account/sbp/request',
    values,
    {
      shape: { 'data?': { 'image_url?': '', 'url?': '' } },
    },
  );

/** Withdraws money. The `sms_id` proves that the investor has confirmed this with a code. */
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
  apiPublicGetRequest<ApiResponse<CurrencyConverterMap>>('/public/currencies', {
    shape: { 'data?': {} },
  });
