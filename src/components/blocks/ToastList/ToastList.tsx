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
import { useAnnouncement } from '#/utils/useAnnouncement';
import { useEver } from '#/utils/useEver';

import { styles } from './styles';
import { ToastItem } from './ToastItem';

const options = {
  selectors: { items: getToasts },
  dispatch: { closeToast },
} satisfies ConnectOptions;

function ToastsContainer({ items, closeToast: close }: BoundProps<typeof options>) {
  const { top } = useSafeAreaInsets();
  const isAtTop = useIsBottomOccupied();
  // Before the first toast, there is no need to follow the keyboard: that would delay the first screen.
  if (!useEver(items.length > 0)) {
    return null;
  }
  const toasts = items.map((toast) => <ToastItem key={toast.id} {...toast} onClick={close} />);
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

function ToastVoice({ title }: { title: string }) {
  useAnnouncement(title);
  return null;
}

const ToastVoices = ({ items }: BoundProps<typeof options>) =>
  items.map(({ id, title }) => <ToastVoice key={id} title={title} />);

/**
 * Has the phone's screen reader say each toast once. The toasts can't do so themselves, because they are drawn anew
 * whenever a window opens under them.
 */
export const ToastAnnouncements = connectFunctionalComponent(ToastVoices, options);
