import { Button } from '#/components/buttons/Button/Button';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { FittingModal } from '#/components/windows/ConfirmationModal/ConfirmationModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { integrationsSuccessModal } from '#/state/integrations';

const options = {
  selectors: { isOpen: integrationsSuccessModal.isOpen },
  modals: { self: integrationsSuccessModal },
} satisfies ConnectOptions;

function TokenCreated({ isOpen, close_self: closeSelf }: BoundProps<typeof options>) {
  const close = () => closeSelf();
  return (
    <FittingModal title="Токен успешно создан" isOpen={isOpen === true} onClose={close}>
      <TextParagraph align="center">
        Скопируйте его и добавьте на выбранную платформу для учета инвестиций. Вы можете удалить
        токен в любой момент, чтобы запретить доступ к вашему счету
      </TextParagraph>
      <Button type="secondary" text="Закрыть" onClick={close} />
    </FittingModal>
  );
}

/** Tells what to do with the first token of a service. It doesn't show the token, which has been copied already. */
export const ProfileIntegrationsTokenCreatedModal = connectFunctionalComponent(
  TokenCreated,
  options,
);
