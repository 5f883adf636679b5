import { createContext, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';

import { os } from '#/platform/os';

import { SharedWindowProvider, type WindowOpenState } from '../NativeWindow/NativeWindow';

import { closeModal, openModal, type ModalStack } from './stack';

export type ModalManagerValue = {
  open: (id: string, zIndex?: number) => void;
  close: (id: string) => void;
  /** Whether the window may be seen: iOS shows the topmost one only. */
  allowToShow: (id: string) => boolean;
};

const ModalManagerContext = createContext<ModalManagerValue>({
  open: () => {},
  close: () => {},
  allowToShow: () => true,
});

/**
 * Wraps the whole app, and knows which windows are open and which of them lies on top. Only those that call
 * `useModalManagerOpenState` count.
 */
export function ModalManager({ children }: { children?: ReactNode }) {
  const [stack, setStack] = useState<ModalStack>([]);
  const actions = useMemo(
    () => ({
      open: (id: string, zIndex = 0) => setStack((all) => openModal(all, id, zIndex)),
      close: (id: string) => setStack((all) => closeModal(all, id)),
    }),
    [],
  );
  const value = useMemo<ModalManagerValue>(
    () => ({
      ...actions,
      allowToShow: (id) =>
        os() !== 'ios' || stack.findIndex((entry) => entry.id === id) === stack.length - 1,
    }),
    [actions, stack],
  );
  return (
    <ModalManagerContext value={value}>
      <SharedWindowProvider>{children}</SharedWindowProvider>
    </ModalManagerContext>
  );
}

export const useModalManager = () => useContext(ModalManagerContext);

/**
 * Registers a window with the `ModalManager` while it is open. Returns the window's `isOpen`, which is `null` while
 * another window covers it, and so hides it.
 */
export function useModalManagerOpenState(
  id: string,
  isOpen?: boolean,
  zIndex = 0,
): WindowOpenState | undefined {
  const { open, close, allowToShow } = useModalManager();
  useEffect(() => {
    if (!isOpen) {
      close(id);
      return undefined;
    }
    open(id, zIndex);
    return () => close(id);
    // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- only opening and closing count
  }, [isOpen]);
  return isOpen && !allowToShow(id) ? null : isOpen;
}
