import { apiAccountSsoSignUp } from '#/api/support';
import { openAddress } from '#/platform/openAddress';

import { simpleFormHandler } from '../framework';

import { PREFIX } from './infoHandler';

/** Takes the investor, signed in, to the outside service where they can say what they miss. */
export const feedbackServiceSsoSignUpHandler = simpleFormHandler(
  PREFIX,
  'sso_signup_feedback_service',
  () => apiAccountSsoSignUp('useresponse'),
  {
    // The address signs in whoever opens it: it isn't kept.
    apiDataSelector: () => undefined,
    onSuccess: ({ data }) => data?.url && openAddress(data.url),
  },
);
