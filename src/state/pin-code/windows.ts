import { objectHandler, type StoreState } from '../framework';

export const PREFIX = 'pin-code';

/** The page that asks for the PIN. */
export const pinCodeModalHandler = objectHandler(
  PREFIX,
  'modal',
  (): { isOpen: boolean; title?: string; cancelText?: string } => ({ isOpen: false }),
);

/** The page on which a PIN is chosen. */
export const pinCodeSetupModalHandler = objectHandler(PREFIX, 'setup_modal', () => ({
  isOpen: false,
}));

/** Whether one of the PIN pages is open. It then stands in the place of all screens and windows. */
export const isPinAsked = (state: StoreState) =>
  pinCodeModalHandler.selector(state).isOpen || pinCodeSetupModalHandler.selector(state).isOpen;
