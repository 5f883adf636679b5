import type { ProfileTariff } from '#/api/profile';
import type { AccountData } from '#/api/profileAccount';
import { navigate } from '#/routing/navigate';
import { accountHandler, infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import type { ConnectOptions } from '#/state/framework';
import { sbpPaymentFormHandler } from '#/state/payment';
import { profileTariffsHandler } from '#/state/profile';

/** Typed as a number, like the tariffs that the platform names. */
export const PREMIUM: number = AccountType.Premium;

/** What a screen needs on which a tariff can be connected. */
export const tariffOptions = {
  selectors: {
    account: accountHandler.selector,
    tariffs: profileTariffsHandler.selector,
    accountInfo: infoHandler.selector,
  },
  fetch: { infoHandler, accountHandler, profileTariffsHandler },
  // The amount that the screen puts into the top-up is still there when that opens.
  form: sbpPaymentFormHandler,
  partialForm: true,
  includeFormValues: false,
} satisfies ConnectOptions;

type Tariffs = readonly ProfileTariff[] | null | undefined;
type Account = AccountData | null | undefined;

/** What the investor has to add to the account for Premium, in roubles. Undefined if that is nothing, or not known. */
export function getPremiumTopUp(tariffs: Tariffs, account: Account): number | undefined {
  const premium = tariffs?.find(({ type }) => type === PREMIUM);
  const missing = Number(premium?.activation_amount) - Number(account?.balance?.total);
  return missing > 0 ? Number(missing.toFixed(2)) : undefined;
}

/** Opens the top-up. The platform credits no money before it has identified the investor, so that comes first. */
export const openTopUp = (account: Account) =>
  navigate(account?.status?.qualification?.wizard ? 'add-funds' : 'qualification');
