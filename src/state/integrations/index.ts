import type { ApiResponse } from '#/api/client/request';
import {
  apiGetIntegrations,
  apiPostIntegrationsDeleteToken,
  apiPostIntegrationsToken,
  IntegrationStatusType,
  type IntegrationToken,
} from '#/api/profileIntegrations';
import { isInFront } from '#/navigation/navigate';

import { copyToClipboardSaga } from '../account';
import {
  addToastError,
  assembleDuck,
  call,
  modalFormHandler,
  modalHandler,
  objectHandler,
  put,
  select,
  simpleApiHandler,
  simpleSagaHandler,
  type Step,
} from '../framework';
import { isLost } from '../framework/form/formUpdates';
import { useSmsDialog } from '../sms';

export const PREFIX = 'integrations';

/** The outside services that may read the account with a token. */
export const integrationsHandler = simpleApiHandler(PREFIX, 'all', apiGetIntegrations);

/**
 * The tokens that were made since the sign-in, by the ids of their services. They are kept in memory only, and nowhere
 * else in the store.
 */
export const integrationsTokensStateHandler = objectHandler(
  PREFIX,
  'integration-to-token',
  (): Record<string, IntegrationToken | undefined> => ({}),
);

/** The window that tells what to do with a new token. */
export const integrationsSuccessModal = modalHandler(PREFIX, 'success-modal');

type OfService = { integrationId: string };

const confirmBySms = useSmsDialog('create-integration-token');

/** Makes a token for a service, and copies it. */
export const integrationsTokensModalFormHandler = modalFormHandler(
  PREFIX,
  'integrations_tokens',
  apiPostIntegrationsToken,
  {
    onBeforeSubmit: (values: OfService) => confirmBySms(values),
    // The record of the form would otherwise keep the token.
    apiDataSelector: () => undefined,
    *onSuccess({ data }, { integrationId }): Step {
      const known = yield* select(integrationsHandler.selector);
      const integration = known?.find(({ id }) => id === integrationId);
      if (!data?.token) {
        yield* put(addToastError('Не удалось получить данные об интеграции.'));
      } else if (!integration) {
        yield* put(addToastError('Не удалось найти данные об интеграции.'));
      } else {
        yield* put(integrationsTokensStateHandler.update({ [integrationId]: data }));
        const isFirst = integration.status === IntegrationStatusType.NONE;
        yield* put(handOverHandler.action({ ...data, isFirst }));
      }
    },
    onSuccessUpdate: [integrationsHandler],
    onFailureUpdate: 'afterLostAnswer',
    hasErrorToast: true,
  },
);

/**
 * Copies a new token. The phone may offer to share it instead, for as long as the investor likes. So this is a task of
 * its own, for which the form doesn't wait.
 */
const handOverHandler = simpleSagaHandler(
  PREFIX,
  'HAND_OVER',
  function* ({ value: { token, isFirst } }: { value: IntegrationToken & { isFirst: boolean } }) {
    yield* copyToClipboardSaga({ value: { data: token, successMessage: 'Токен скопирован' } });
    if (isFirst && isInFront('integrations')) {
      yield* put(integrationsSuccessModal.open());
    }
  },
);

const forgetToken = (integrationId: string) =>
  put(integrationsTokensStateHandler.update({ [integrationId]: undefined }));

/** If the answer is lost, the platform may have deleted the token. The investor must not copy a useless one then. */
function* deleteToken({ integrationId }: OfService): Step<ApiResponse | undefined> {
  try {
    const answer = yield* call(apiPostIntegrationsDeleteToken, integrationId);
    if (!answer) {
      yield* forgetToken(integrationId);
    }
    return answer;
  } catch (error) {
    if (isLost(error)) {
      yield* forgetToken(integrationId);
    }
    throw error;
  }
}

/** Deletes the token of a service, which can't read the account any more then. */
export const integrationsDeleteModalFormHandler = modalFormHandler(
  PREFIX,
  'delete-token-modal',
  deleteToken,
  {
    onSuccess: (_, { integrationId }) => forgetToken(integrationId),
    onSuccessUpdate: [integrationsHandler],
    onFailureUpdate: 'afterLostAnswer',
    hasErrorToast: true,
  },
);

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  integrationsHandler,
  integrationsTokensStateHandler,
  integrationsTokensModalFormHandler,
  handOverHandler,
  integrationsDeleteModalFormHandler,
  integrationsSuccessModal,
]);
