import {
  apiGetIntegrations,
  apiPostIntegrationsDeleteToken,
  apiPostIntegrationsToken,
  IntegrationStatusType,
  type IntegrationToken,
} from '#/api/profileIntegrations';
import { isInFront } from '#/routing/navigate';

import { copyToClipboardSaga } from '../account';
import {
  addToastError,
  addToastSuccess,
  assembleDuck,
  modalFormHandler,
  modalHandler,
  objectHandler,
  put,
  select,
  simpleApiHandler,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';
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

const findService = (id: string, state: StoreState) =>
  integrationsHandler
    .selector(integrationsHandler.showLast(state))
    ?.find((service) => service.id === id);

const nameService = (id: string, state: StoreState) => `«${findService(id, state)?.title ?? id}»`;

const confirmBySms = useSmsDialog('create-integration-token');

/** Makes a token for a service, and copies it. */
export const integrationsTokensModalFormHandler = modalFormHandler(
  PREFIX,
  'integrations_tokens',
  apiPostIntegrationsToken,
  {
    itemOf: ({ integrationId }: OfService) => integrationId,
    onBeforeSubmit: (values: OfService) => confirmBySms(values),
    // The record of the form would otherwise keep the token.
    apiDataSelector: () => undefined,
    *onSuccess({ data }, { integrationId }, isThere): Step {
      const service = yield* select((state) => findService(integrationId, state));
      if (!data?.token) {
        yield* put(addToastError('Не удалось получить данные об интеграции.'));
      } else if (!service) {
        yield* put(addToastError('Не удалось найти данные об интеграции.'));
      } else {
        yield* put(integrationsTokensStateHandler.update({ [integrationId]: data }));
        const isFirst = service.status === IntegrationStatusType.NONE;
        // By now, an investor who has left may have copied something else.
        yield* put(
          isThere ? handOverHandler.action({ ...data, isFirst }) : addToastSuccess(NOT_COPIED),
        );
      }
    },
    settledBy: [integrationsHandler],
    lostText: 'Возможно, токен уже создан. Тогда удалите его и получите новый.',
    hasErrorToast: true,
    title: ({ integrationId }, state) => `Новый токен для ${nameService(integrationId, state)}`,
  },
);

const NOT_COPIED = 'Токен создан. Скопируйте его в разделе «Tolvaro API».';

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

/** Deletes the token of a service, which can't read the account any more then. */
export const integrationsDeleteModalFormHandler = modalFormHandler(
  PREFIX,
  'delete-token-modal',
  ({ integrationId }: OfService) => apiPostIntegrationsDeleteToken(integrationId),
  {
    itemOf: ({ integrationId }: OfService) => integrationId,
    onSuccess: (_, { integrationId }) =>
      put(integrationsTokensStateHandler.update({ [integrationId]: undefined })),
    settledBy: [integrationsHandler],
    wasDone({ integrationId }, state) {
      const service = findService(integrationId, state);
      return service && service.status === IntegrationStatusType.NONE;
    },
    lostText: 'Возможно, токен уже удален.',
    hasErrorToast: true,
    title: ({ integrationId }, state) => `Удаление токена для ${nameService(integrationId, state)}`,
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
