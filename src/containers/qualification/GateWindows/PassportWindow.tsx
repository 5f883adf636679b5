import { useEffect, useEffectEvent, type ReactNode } from 'react';

import { Modal } from '#/components/windows/Modal/Modal';

type Props = {
  title: string;
  isOpen: unknown;
  /** True once what the window asks for is done. It then closes, or doesn't open in the first place. */
  isDone: boolean;
  onClose: () => void;
  children: ReactNode;
};

/** A window that keeps an investor from investing until their passport is through. */
export function PassportWindow({ title, isOpen, isDone, onClose, children }: Props) {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isOpen === true && isDone) {
      close();
    }
  }, [isOpen, isDone]);
  return (
    <Modal small title={title} isOpen={isOpen === true && !isDone} onClose={onClose}>
      {children}
    </Modal>
  );
}
