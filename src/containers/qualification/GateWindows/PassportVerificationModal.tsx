import { Button } from '#/components/buttons/Button/Button';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  isPassportVerified,
  qualHandler,
  wizardPassportVerificationModalHandler,
} from '#/state/wizard';

import { PassportWindow } from './PassportWindow';

const options = {
  selectors: { isOpen: wizardPassportVerificationModalHandler.isOpen, isPassportVerified },
  fetch: { qualification: qualHandler },
  modals: { window: wizardPassportVerificationModalHandler },
} satisfies ConnectOptions;

const PassportVerification = ({
  isOpen,
  isPassportVerified: isVerified,
  close_window: close,
}: BoundProps<typeof options>) => (
  <PassportWindow
    title="Проверка паспортных данных не завершена"
    isOpen={isOpen}
    isDone={isVerified === true}
    onClose={() => close()}
  >
    <TextParagraph>
      Прежде чем вы сможете начать инвестировать, нам необходимо завершить проверку ваших паспортных
      данных. Обычно этот процесс занимает не более одного рабочего дня.
    </TextParagraph>
    <TextParagraph>
      Мы сразу уведомим вас, как только паспортные данные будут проверены.
    </TextParagraph>
    <Button type="secondary" text="Закрыть" onClick={() => close()} />
  </PassportWindow>
);

/** Tells an investor who wants to invest that their passport is still being checked. */
export const PassportVerificationModal = connectFunctionalComponent(PassportVerification, options);
