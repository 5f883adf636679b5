import { apiAccountSsoSignUp } from '#/api/support';
import { openAddress } from '#/platform/openAddress';

import { simpleFormHandler } from '../framework';

import { PREFIX } from './infoHandler';

/** Opens the feedback service, an outside page on which the investor is signed in automatically. */
export const feedbackServiceSsoSignUpHandler = simpleFormHandler(
  PREFIX,
  'sso_signup_feedback_service',
  () => apiAccountSsoSignUp('useresponse'),
  {
    // The address signs in anybody who opens it, so it must not stay in the store.
    apiDataSelector: () => undefined,
    // The menu row that opens the service has no place for an error.
    hasErrorToast: true,
    title: 'Идеи',
    moveOn: ({ data }) => data?.url && openAddress(data.url),
  },
);
