import { ConfirmationModal } from '#/components/windows/ConfirmationModal/ConfirmationModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { integrationsDeleteModalFormHandler } from '#/state/integrations';

type Props = {
  /** The service whose token is to be deleted. */
  integrationId: string;
};

const options = {
  selectors: { isOpen: integrationsDeleteModalFormHandler.isOpen },
  modals: { self: integrationsDeleteModalFormHandler },
  form: integrationsDeleteModalFormHandler,
  formItem: ({ integrationId }: Props) => integrationId,
  includeFormValues: false,
} satisfies ConnectOptions;

const DeleteToken = ({
  integrationId,
  isOpen,
  close_self: closeSelf,
  customSubmit,
  formBusy,
}: Props & BoundProps<typeof options>) => (
  <ConfirmationModal
    isOpen={isOpen === true}
    title="Удалить токен"
    description="После удаления токена доступ к данным вашего счета на Tolvaro на платформе для учета инвестиций будет прекращен"
    confirmText="Подтвердить"
    confirmButtonType="error"
    confirmLoading={formBusy}
    declineText="Отмена"
    onSubmit={() => customSubmit({ integrationId })}
    onClose={() => closeSelf()}
  />
);

/** Asks whether to delete the token of a service. */
export const ProfileIntegrationsDeleteTokenModal = connectFunctionalComponent(DeleteToken, options);
