import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useIsBottomOccupied } from '#/components/windows/NativeWindow/AboveWindows';
import { KeyboardStickyView } from '#/platform/keyboard';
import {
  closeToast,
  connectFunctionalComponent,
  getToasts,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { areToastsHeld, isToastAllowed } from '#/state/framework/toasts';
import { useAnnouncement } from '#/utils/useAnnouncement';
import { useEver } from '#/utils/useEver';

import { styles } from './styles';
import { ToastItem } from './ToastItem';

const options = {
  selectors: { items: getToasts, areHeld: areToastsHeld },
  dispatch: { closeToast },
} satisfies ConnectOptions;

function ToastsContainer({ items, areHeld, closeToast: close }: BoundProps<typeof options>) {
  const { top } = useSafeAreaInsets();
  const isAtTop = useIsBottomOccupied();
  // Before the first toast, there is no need to follow the keyboard: that would delay the first screen.
  if (!useEver(items.length > 0)) {
    return null;
  }
  const toasts = items
    .filter((toast) => isToastAllowed(toast, areHeld))
    .map((toast) => <ToastItem key={toast.id} {...toast} onClick={close} />);
  return isAtTop ? (
    <View style={[styles.container, { top }]}>{toasts}</View>
  ) : (
    <KeyboardStickyView style={[styles.container, styles.container__atBottom]}>
      {toasts}
    </KeyboardStickyView>
  );
}

/** Shows the app's toasts, its short messages, over whatever screen or window is open. */
export const ConnectedToastsContainer = connectFunctionalComponent(ToastsContainer, options);

function ToastVoice({ title, isAllowed }: { title: string; isAllowed: boolean }) {
  // A toast that has been held back in the middle of its time isn't read out again.
  const isSaid = useEver(isAllowed);
  useAnnouncement(isSaid ? title : undefined);
  return null;
}

const ToastVoices = ({ items, areHeld }: BoundProps<typeof options>) =>
  items.map((toast) => (
    <ToastVoice key={toast.id} title={toast.title} isAllowed={isToastAllowed(toast, areHeld)} />
  ));

/**
 * Has the phone's screen reader say each toast once. The toasts can't do so themselves, because they are drawn anew
 * whenever a window opens under them.
 */
export const ToastAnnouncements = connectFunctionalComponent(ToastVoices, options);
