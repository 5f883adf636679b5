import { apiEmailEdit } from '#/api/profile';
import { required, requireEmail } from '#/utils/validators';

import { infoHandler as accountInfoHandler } from '../account';
import { modalFormHandler, put, select, type Step } from '../framework';

import { infoHandler } from './infoHandler';
import { PREFIX } from './prefix';

/** Whoever has just given an address would else be asked for it again at the next authorization. */
function* tellAccount(_: unknown, { email }: { email: string }): Step {
  const isLoaded = Boolean(yield* select(accountInfoHandler.selector));
  yield* isLoaded
    ? accountInfoHandler.partialUpdateSaga({ email })
    : put(accountInfoHandler.fetchUpdate());
}

/** Asks for an e-mail address, which the account has none of. */
export const profileEmailEditModalHandler = modalFormHandler(
  PREFIX,
  'email_edit',
  { v2: { email: [required(), requireEmail()] } },
  { apiMethod: apiEmailEdit, onSuccess: tellAccount, onSuccessUpdate: [infoHandler] },
);
