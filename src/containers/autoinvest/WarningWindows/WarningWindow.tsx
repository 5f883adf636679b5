import type { ReactNode } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';

type Props = {
  isOpen: unknown;
  title: string;
  /** The text of the button that agrees. */
  agree: string;
  confirm: () => void;
  cancel: () => void;
  children: ReactNode;
};

/** Asks before a change of autoinvest is sent. The waiting change closes the window once it has the answer. */
export const WarningWindow = ({ isOpen, title, agree, confirm, cancel, children }: Props) => (
  <Modal small title={title} isOpen={isOpen === true} onClose={() => cancel()}>
    <TextParagraph>{children}</TextParagraph>
    <ButtonsList wide>
      <Button type="secondary" text="Отмена" onClick={() => cancel()} />
      <Button text={agree} onClick={() => confirm()} />
    </ButtonsList>
  </Modal>
);
