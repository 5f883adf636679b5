import { useCallback, useState } from 'react';

import type { AccountAlert } from '#/api/home';
import { Modal } from '#/components/windows/Modal/Modal';

import { AlertContent } from './AlertContent';
import { getPeriod } from './AlertItem';

/**
 * Shows the whole text of an alert, and the button that belongs to it. The window isn't part of the alert's card, because
 * it must stay open when the alerts are loaded again and this one is no longer among them.
 */
export function useAlertWindow() {
  const [{ alert, isOpen }, setState] = useState<{ alert?: AccountAlert; isOpen: boolean }>({
    isOpen: false,
  });
  const open = useCallback(
    (pressed: AccountAlert) => setState({ alert: pressed, isOpen: true }),
    [],
  );
  const close = () => setState((now) => ({ ...now, isOpen: false }));
  const window = alert && (
    <Modal
      isOpen={isOpen}
      onClose={close}
      title={[getPeriod(alert), alert.title].filter(Boolean).join(' ')}
    >
      <AlertContent alert={alert} onLeave={close} />
    </Modal>
  );
  return { open, window };
}
