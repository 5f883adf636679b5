import { NativeWindow } from '#/components/windows/NativeWindow/NativeWindow';

import { PinPage, type PinPageProps } from './PinPage';

/** A PIN pad over a screen, to which it leads back. The phone's way back doesn't close it. */
export function PinWindow({ isOpen, ...page }: PinPageProps & { isOpen: boolean }) {
  return (
    <NativeWindow isOpen={isOpen} name={page.title ?? 'PIN-код'} animation="fade">
      <PinPage {...page} />
    </NativeWindow>
  );
}
