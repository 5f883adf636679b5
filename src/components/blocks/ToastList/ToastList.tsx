import { KeyboardStickyView } from '#/platform/keyboard';
import {
  closeToast,
  connectFunctionalComponent,
  getToasts,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { styles } from './styles';
import { ToastItem } from './ToastItem';

const options = {
  selectors: { items: getToasts },
  dispatch: { closeToast },
} satisfies ConnectOptions;

function ToastsContainer({ items, closeToast: close }: BoundProps<typeof options>) {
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
