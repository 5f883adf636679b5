/*
 * Warns that cashback depends on the share of free money, and shows the investor's present share.
 * The account is fetched through the connection, freeShareOf turns its balance into a fraction,
 * and that is formatted for the text. The buttons only dispatch confirm or cancel; the window
 * stays until the isOpen selector stops giving true.
 */
import type { AccountData } from '#/api/profileAccount';
import { keepUnits } from '#/components/text/Text/amounts';
import { accountHandler } from '#/state/account';
import {
  autoInvestRatingsWarningModalCancel,
  autoInvestRatingsWarningModalConfirm,
  autoInvestRatingsWarningModalHandler,
} from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatPercent } from '#/utils/format/numbers';

import { WarningWindow } from './WarningWindow';

const options = {
  selectors: {
    isOpen: autoInvestRatingsWarningModalHandler.isOpen,
    account: accountHandler.selector,
  },
  dispatch: {
    confirm: autoInvestRatingsWarningModalConfirm,
    cancel: autoInvestRatingsWarningModalCancel,
  },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

/** The part of the investor's money that isn't lent to anybody; nothing if they have none. */
function freeShareOf(account: AccountData | null) {
  // A missing account or balance counts as three zeros, so the window can be drawn before the
  // account has come.
  const { free = 0, invested = 0, reserved = 0 } = account?.balance ?? {};
  const all = invested + reserved + free;
  // With 300 free, 600 invested and 100 reserved this gives 300 / 1000 = 0.3. Without the check,
  // an empty account would give 0 / 0, which is NaN.
  return all > 0 ? free / all : undefined;
}

/**
 * The 30% is fixed text. Nothing here compares the share with it, so the window looks the same
 * above and below that limit.
 */
const RatingsWarning = ({ isOpen, account, confirm, cancel }: BoundProps<typeof options>) => (
  <WarningWindow
    isOpen={isOpen}
    title="Важная информация"
    agree="Подтвердить"
    confirm={confirm}
    cancel={cancel}
  >
    При подключении индивидуальных настроек Автоинвестирования кэшбек перестанет начисляться, если
    размер свободных средств на вашем счете превысит 30%. На данный момент размер свободных средств
    на вашем счете составляет {keepUnits(formatPercent(freeShareOf(account)))}.
  </WarningWindow>
);

/** Asks an Ultra investor whose new settings end their strategy, and tells what their cashback depends on. */
export const AutoInvestRatingsWarningModal = connectFunctionalComponent(RatingsWarning, options);
