/*
 * Moves money in and out of an investor's account. A top-up by SBP is a payment that starts unpaid
 * in world.sbpPayments; its address and its QR code are both built from paymentPath, so they lead
 * to the same place. A bank transfer instead gets a QR code that holds the payee's details. A
 * withdrawal passes the check of standing and amount, then the SMS proof, and only then takes the
 * money.
 */
import { randomUUID } from 'node:crypto';

import { findPayment, paymentPath } from '../bank';
import { drawQrCode } from '../qrCode';
import { ok, Refusal, route } from '../routing';
import { SANDBOX_SETTINGS } from '../settings';
import { accountDetails } from '../world/accountDetails';
import { CURRENCY_RATES } from '../world/currencies';
import { areComplete, withdraw } from '../world/withdrawals';
import type { Account } from '../world/world';

const SUGGESTED_AMOUNTS = [5000, 50_000, 150_000, 300_000];

const LEAST = 10;
/**
 * Both limits are inclusive: 995,000 is too much for an account of type 10 but fine for the
 * others.
 */
const mostFor = ({ info }: Account) => (info.account_type === 10 ? 990_000 : 1_000_000);

function readAmount(value: unknown, account: Account): number {
  const refuse = (sentence: string) => new Refusal(400, { amount: [sentence] });
  // A number sent as text, such as "5000", is refused and not converted, so the comparisons below
  // work on real numbers.
  if (typeof value !== 'number') {
    throw refuse('Требуется численное значение.');
  }
  if (value < LEAST) {
    throw refuse(`Убедитесь, что это значение больше либо равно ${LEAST}.`);
  }
  if (value > mostFor(account)) {
    throw refuse(`Убедитесь, что это значение меньше либо равно ${mostFor(account)}.`);
  }
  return value;
}

/** The details of a transfer to the account, in the form that banks' apps read from a QR code. */
function transferDetails(account: Account): string {
  const { PAYEE_NAME, PAYEE_INN, PAYEE_BANK, PAYEE_BIK, PAYEE_BANK_ACCOUNT } = SANDBOX_SETTINGS;
  const { invest } = accountDetails(account);
  // Readers split this text at the bars and take each field by its key, so the keys must stay as
  // they are and no value may contain a bar.
  return [
    'ST00012',
    `Name=${PAYEE_NAME}`,
    `PersonalAcc=${invest.account}`,
    `BankName=${PAYEE_BANK}`,
    `BIC=${PAYEE_BIK}`,
    `CorrespAcc=${PAYEE_BANK_ACCOUNT}`,
    `PayeeINN=${PAYEE_INN}`,
    `Purpose=Пополнение счета инвестора ${invest.public_id}, без НДС`,
  ].join('|');
}

/** Refuses a withdrawal that the investor's money or standing doesn't allow. */
function checkWithdrawal({ stage, credentials, money }: Account, amount: unknown): number {
  // Standing is checked before the amount, so an investor with incomplete bank details is told
  // about those even if the amount is wrong too.
  if (stage < 41 || !areComplete(credentials)) {
    throw new Refusal(400, { non_field_errors: ['Заполните банковские реквизиты.'] });
  }
  if (typeof amount !== 'number' || amount < 1) {
    throw new Refusal(400, { amount: ['Убедитесь, что это значение больше либо равно 1.'] });
  }
  if (amount > money.free) {
    throw new Refusal(400, { amount: ['На счете недостаточно свободных средств.'] });
  }
  return amount;
}

export const fundsRoutes = [
  route('GET', '/invest/api/public/currencies', {}, () => ok(CURRENCY_RATES)),

  route('POST', '/invest/api/account/withdraw', { private: true }, ({ account, body, world }) => {
    const amount = checkWithdrawal(account, body.amount);
    // The phone is the account's own and not one from the body, and the proof is asked for
    // together with the checked amount. If it fails, no money has moved yet.
    if (!world.takeSmsProof(body.sms_id, 'withdraw', account.info.phone, { amount })) {
      return { status: 'error', error: 'Подтвердите вывод средств кодом из SMS' };
    }
    withdraw(account, amount);
    return ok(null);
  }),

  route('GET', '/invest/api/account/sbp/configuration', { private: true }, () =>
    ok({ recommended_amount: SUGGESTED_AMOUNTS.map((amount) => ({ amount })) }),
  ),
  route(
    'POST',
    '/invest/api/account/sbp/request',
    { private: true },
    ({ account, body, origin, world }) => {
      const amount = readAmount(body.amount, account);
      const payment = { id: randomUUID(), account, amount, isPaid: false };
      // The payment has to be in this list before the answer goes out, because the QR route gets
      // only its id and looks it up in the world.
      world.sbpPayments.push(payment);
      return ok({
        image_url: `/invest/api/public/sbp/${payment.id}/qr`,
        url: origin + paymentPath(payment),
      });
    },
  ),
  route('GET', '/invest/api/public/sbp/{id}/qr', {}, ({ origin, params, world }) =>
    drawQrCode(origin + paymentPath(findPayment(world, params.id))),
  ),

  // Pictures are loaded by the phone itself, which sends no header with the token.
  route('GET', '/invest/api/account/qr', {}, ({ query, world }) => {
    const account = world.accountOf(query.access_token ?? '');
    if (!account) {
      throw new Refusal(401, { detail: 'Токен недействителен' });
    }
    return drawQrCode(transferDetails(account));
  }),
];
