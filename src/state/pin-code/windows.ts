import { objectHandler, type StoreState } from '../framework';

export const PREFIX = 'pin-code';

/** The window that asks for the PIN. */
export const pinCodeModalHandler = objectHandler(
  PREFIX,
  'modal',
  (): { isOpen: boolean; title?: string; cancelText?: string } => ({ isOpen: false }),
);

/** The window in which a PIN is chosen. */
export const pinCodeSetupModalHandler = objectHandler(PREFIX, 'setup_modal', () => ({
  isOpen: false,
}));

/** Whether one of the PIN windows is open. They cover the whole app. */
export const isPinAsked = (state: StoreState) =>
  pinCodeModalHandler.selector(state).isOpen || pinCodeSetupModalHandler.selector(state).isOpen;
