import { happen } from './events';
import { refillOf } from './eventTypes';
import { round } from './loans';
import type { Account } from './world';

/** What the bank takes for a payment by the faster-payments system, as a share of the amount. It comes on top. */
export const SBP_COMMISSION = 0.005;

/** A payment by the faster-payments system that an investor has begun in the app, to be made at the bank. */
export type SbpPayment = { id: string; account: Account; amount: number; isPaid: boolean };

export const commissionOf = ({ amount }: SbpPayment) => round(amount * SBP_COMMISSION);

/** Brings money to an account. It waits there until the investor is identified. */
export function topUp(account: Account, amount: number) {
  account.arrived.push(amount);
  creditArrived(account);
}

/** Adds the money that has arrived to the account's balance, if its investor is identified by now. */
export function creditArrived(account: Account) {
  if (account.stage === 41 && account.identification.isVerified) {
    account.arrived.splice(0).forEach((amount) => {
      happen(account, refillOf(amount));
      // Only what comes after the investor has chosen a cashback counts towards it.
      account.rewards.toppedUp += account.rewards.selection ? amount : 0;
    });
  }
}
