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
  // Before the first toast, there is no need to follow the keyboard: that would delay the first screen.
  if (!useEver(items.length > 0)) {
    return null;
  }
  return (
    <KeyboardStickyView style={styles.container}>
      {items.map((toast) => (
        <ToastItem key={toast.id} {...toast} onClick={close} />
      ))}
    </KeyboardStickyView>
  );
}

/** Shows the app's toasts, its short messages, over whatever screen is open. */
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
