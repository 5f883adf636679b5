import { Button } from '#/components/buttons/Button/Button';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { useNavigate } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { isPassportUpload, qualHandler, wizardPassportNotUploadModalHandler } from '#/state/wizard';

import { PassportWindow } from './PassportWindow';

const options = {
  selectors: { isOpen: wizardPassportNotUploadModalHandler.isOpen, isPassportUpload },
  fetch: { qualification: qualHandler },
  modals: { window: wizardPassportNotUploadModalHandler },
} satisfies ConnectOptions;

function PassportNotUpload({
  isOpen,
  isPassportUpload: isUploaded,
  close_window: close,
}: BoundProps<typeof options>) {
  const navigate = useNavigate();
  const start = () => {
    close();
    navigate('qualification');
  };
  return (
    <PassportWindow
      title="Пройдите идентификацию"
      isOpen={isOpen}
      isDone={isUploaded}
      onClose={() => close()}
    >
      <TextParagraph>
        Перед тем как начать инвестировать необходимо пройти идентификацию.
      </TextParagraph>
      <Button text="Начать идентификацию" onClick={start} />
    </PassportWindow>
  );
}

/** Leads an investor who wants to invest, but has uploaded no passport, to the identification. */
export const PassportNotUploadModal = connectFunctionalComponent(PassportNotUpload, options);
