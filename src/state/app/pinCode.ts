import type { AccountInfo } from '#/api/profileAccount';
import { log } from '#/log';
import { settings } from '#/settings';

import { fetchAndSelectHandler, put, take, type Step } from '../framework';
import {
  PINCODE_CLOSE,
  PINCODE_SETUP_CLOSE,
  PINCODE_SETUP_SUCCESS,
  PINCODE_SUCCESS,
  pinCodeHandler,
  pinCodeModalHandler,
  pinCodeSetupModalHandler,
} from '../pin-code';

const GREETING = 'Добро пожаловать';

const FIRM = /^(ООО|ИП)/;

/** Greets a person by their given name, which follows the surname, and a firm by its whole name. */
export function buildPinCodeModalTitle(account?: Pick<AccountInfo, 'name'>): string {
  if (!account?.name) {
    return GREETING;
  }
  const [, givenName] = FIRM.test(account.name) ? [] : account.name.split(' ');
  return `${GREETING}, ${givenName ?? account.name}`;
}

const takeAnswer = (...types: string[]) => take(({ type }) => types.includes(type));

/** Closes the PIN pages after the task that waits for their answer was stopped: their buttons would do nothing. */
export function* closePinWindows(): Step {
  yield* put(pinCodeModalHandler.update({ isOpen: false }));
  yield* put(pinCodeSetupModalHandler.update({ isOpen: false }));
}

function* validatePinCode(account: AccountInfo): Step<boolean> {
  log.debug('[App::root] Validate pin code');
  const title = buildPinCodeModalTitle(account);
  yield* put(pinCodeModalHandler.update({ isOpen: true, title, cancelText: 'Выйти' }));
  const { type } = yield* takeAnswer(PINCODE_SUCCESS, PINCODE_CLOSE);
  log.debug(`[App::root] pin code validation: ${type}`);
  return type === PINCODE_SUCCESS;
}

function* setupPinCode(): Step<boolean> {
  log.debug('[App::root] Setup new pin code');
  yield* put(pinCodeSetupModalHandler.update({ isOpen: true }));
  const { type } = yield* takeAnswer(PINCODE_SETUP_SUCCESS, PINCODE_SETUP_CLOSE);
  yield* put(pinCodeSetupModalHandler.update({ isOpen: false }));
  log.debug(`[App::root] pin code setup: ${type}`);
  return type === PINCODE_SETUP_SUCCESS;
}

/** Asks for the account's PIN, or lets the investor choose one if there is none. Returns whether they did so. */
export function* passPinCode(account: AccountInfo): Step<boolean> {
  if (account.id === settings.pinSkipAccountId) {
    return true;
  }
  const pin = yield* fetchAndSelectHandler(pinCodeHandler);
  if (!pin || pin.isUnreadable) {
    return false;
  }
  return pin.code ? yield* validatePinCode(account) : yield* setupPinCode();
}
