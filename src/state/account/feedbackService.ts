import { Linking } from 'react-native';

import { apiAccountSsoSignUp } from '../../api/account';
import { log } from '../../log';
import { simpleFormHandler } from '../framework';

import { PREFIX } from './infoHandler';

async function openInBrowser(url: string) {
  try {
    await Linking.openURL(url);
  } catch (error) {
    log.warning('[account] The feedback service can not be opened', error);
  }
}

/** Takes the investor, signed in, to the outside service where they can say what they miss. */
export const feedbackServiceSsoSignUpHandler = simpleFormHandler(
  PREFIX,
  'sso_signup_feedback_service',
  undefined,
  {
    apiMethod: () => apiAccountSsoSignUp('useresponse'),
    // The address signs in whoever opens it: it isn't kept.
    apiDataSelector: () => undefined,
    onSuccess: ({ data }) => data?.url && openInBrowser(data.url),
  },
);
