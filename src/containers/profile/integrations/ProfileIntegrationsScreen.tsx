import { useEffect, useState } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  integrationsDeleteModalFormHandler,
  integrationsHandler,
  integrationsSuccessModal,
  integrationsTokensStateHandler,
} from '#/state/integrations';

import { ProfileIntegrationRow } from './ProfileIntegrationRow';
import { ProfileIntegrationsDeleteTokenModal } from './ProfileIntegrationsDeleteTokenModal';
import { ProfileIntegrationsTokenCreatedModal } from './ProfileIntegrationsTokenCreatedModal';

const options = {
  selectors: {
    integrations: integrationsHandler.selector,
    integrationsToTokens: integrationsTokensStateHandler.selector,
    isDeleteOpen: integrationsDeleteModalFormHandler.isOpen,
  },
  dispatch: {
    openDeleteTokenModal: () => integrationsDeleteModalFormHandler.open(),
    closeDeleteTokenModal: () => integrationsDeleteModalFormHandler.close(),
    closeSuccessModal: () => integrationsSuccessModal.close(),
  },
  fetch: { integrationsHandler },
} satisfies ConnectOptions;

function Integrations({
  integrations,
  integrationsToTokens,
  isDeleteOpen,
  load,
  openDeleteTokenModal,
  closeDeleteTokenModal,
  closeSuccessModal,
}: BoundProps<typeof options>) {
  /** The service for which the window that deletes a token was opened last. */
  const [lastIntegrationId, setLastIntegrationId] = useState('');
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  useEffect(
    () => () => {
      // The app removes this screen to ask for the PIN. The windows would still be open at the next visit.
      closeDeleteTokenModal();
      closeSuccessModal();
    },
    [closeDeleteTokenModal, closeSuccessModal],
  );

  function onDelete(id: string) {
    // While the window slides in, another row can still be pressed.
    if (!isDeleteOpen) {
      setLastIntegrationId(id);
      openDeleteTokenModal();
    }
  }

  return (
    <BlankPage
      white
      header={<PageHeader title="Tolvaro API" allowBackNavigation />}
      loading={refreshing}
      onRefresh={onRefresh}
    >
      <Block title="Tolvaro API" noMargin noDelimiter>
        <TextParagraph noMargin>
          Здесь можно создать уникальный ключ (токен), чтобы передавать данные вашего счета Tolvaro
          на популярные платформы для учета инвестиций. Платформы будут иметь доступ только для
          чтения данных по операциям. Это означает, что ваши персональные данные и активы будут
          защищены.
        </TextParagraph>
      </Block>
      <Loaded load={load}>
        {integrations?.length === 0 && <TextParagraph align="center">Нет данных</TextParagraph>}
        {integrations?.map((integration) => (
          <ProfileIntegrationRow
            key={integration.id}
            integration={integration}
            tokenData={integrationsToTokens[integration.id]}
            lastIntegrationId={lastIntegrationId}
            onDelete={onDelete}
          />
        ))}
      </Loaded>
      <ProfileIntegrationsTokenCreatedModal />
      <ProfileIntegrationsDeleteTokenModal integrationId={lastIntegrationId} />
    </BlankPage>
  );
}

/** Lets outside services read the account, each with a token of its own. */
export const ProfileIntegrationsScreen = connectFunctionalComponent(Integrations, options);
