import { withLock } from '../utils/withLock';

import { apiGetRequest, type ApiResponse } from './client/request';
import { callersSession } from './client/session';

export type AccountInfo = {
  id: number;
  /** The holder's surname, given name and patronymic, or a firm's name. */
  name: string;
  phone: string;
  email?: string;
  segments: readonly number[];
  account_type: number;
  account_type_date?: string;
  register_date: string;
};

export type AccountUsers = { investors: readonly { id: number; name?: string }[] };

const INFO_TIMEOUT = 25_000;

/** Who asks while the answer is on its way shares it, unless that is another investor's. */
export const apiAccountInfo = withLock(
  () => apiGetRequest<ApiResponse<AccountInfo>>('/account/info', { timeout: INFO_TIMEOUT }),
  () => String(callersSession()),
);

/** The accounts that the investor may change to. */
export const apiAccountUsersData = () => apiGetRequest<ApiResponse<AccountUsers>>('/account/users');
