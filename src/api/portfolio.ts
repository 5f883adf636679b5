import { apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type { SmsId } from './sms';

export type RestructRefusal = {
  /** In spite of its name the id of the notification that tells of the new terms. */
  loan_id: number | string;
  /** Stands for a code that the investor has confirmed. */
  sms_id?: SmsId;
};

/** Refuses the new terms of a loan. */
export const apiPostPortfolioCancelRestruct = (values: RestructRefusal) =>
  apiPostRequest<ApiResponse>(
    useRouteTemplate('/portfolio/loans/{loan_id}/cancel_restruct', { loan_id: values.loan_id }),
    values,
  );
