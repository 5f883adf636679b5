/*
 * Mounts the SMS code window when the store first reports it open, and keeps it mounted after it
 * closes.
 */
import { useState } from 'react';

import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '../../state/framework';
import { getSmsState } from '../../state/sms';

type SmsModule = typeof import('../SmsCode/SmsCodeApproveModal');

const options = { selectors: { sms: getSmsState } } satisfies ConnectOptions;

function Window({ sms }: BoundProps<typeof options>) {
  const [wasOpen, setWasOpen] = useState(false);
  // Setting state while rendering makes React render again at once; the check of wasOpen keeps
  // this from repeating endlessly.
  if (sms.isOpen && !wasOpen) {
    setWasOpen(true);
  }
  if (!wasOpen) {
    return null;
  }
  const { SmsCodeApproveModal } = require('../SmsCode/SmsCodeApproveModal') as SmsModule;
  return <SmsCodeApproveModal allowRetry />;
}

export const SmsWindow = connectFunctionalComponent(Window, options);
