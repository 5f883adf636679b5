import { apiGetRequest, type ApiResponse } from './client/request';

/** The platform's headline figures. Money in roubles, rates as fractions. */
export type PublicStatistics = {
  /** Everything that was ever lent to businesses. */
  loans_amount: number;
  investors_count: number;
  borrowers_count: number;
  /** How long a loan takes to be issued, in minutes; like the other averages, of the last 30 days. */
  average_duration: number;
  average_interest_rate_30days: number;
  /** Since the platform began. */
  default_rate_all: number;
  /** On the secondary market. */
  average_market_interest_rate: number;
  market_volume_30days: number;
  /** Of the companies that are being funded. */
  waitings_interest_rate: number;
};

export const apiGetStatisticsV1 = () =>
  apiGetRequest<ApiResponse<PublicStatistics>>('~/invest/api/public/stats');
