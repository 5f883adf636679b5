import { Content, notFound, ok, Refusal, route } from './routing';
import { commissionOf, topUp, type SbpPayment } from './world/topUps';
import type { World } from './world/world';

/** The path of the page where an investor pays. A bank's app would open in its place on a phone. */
export const paymentPath = ({ id }: SbpPayment) => `/bank/payments/${id}`;

export function findPayment({ sbpPayments }: World, id: string): SbpPayment {
  const payment = sbpPayments.find((one) => one.id === id);
  if (!payment) {
    throw notFound();
  }
  return payment;
}

const money = (amount: number) =>
  amount.toLocaleString('ru-RU', { style: 'currency', currency: 'RUB' });

function drawPage(payment: SbpPayment): Content {
  const { account, amount, isPaid } = payment;
  const commission = commissionOf(payment);
  return new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="ru">
  <meta name="viewport" content="width=device-width">
  <title>Банк песочницы</title>
  <style>
    body { font: 18px/1.5 sans-serif; max-width: 20em; margin: 2em auto; padding: 0 1em }
    button { font: inherit; width: 100%; padding: 0.7em }
  </style>
  <h1>Банк песочницы</h1>
  <p>Пополнение счета инвестора ${account.info.id}</p>
  <p>Сумма: ${money(amount)}<br>Комиссия: ${money(commission)}<br>Итого: ${money(amount + commission)}</p>
  ${isPaid ? '<p role="status">Платеж оплачен. Вернитесь в приложение.</p>' : '<form method="post"><button>Оплатить</button></form>'}
</html>`,
  );
}

/** Stands in for the bank of the investor. */
export const bankRoutes = [
  route('GET', '/bank/payments/{id}', {}, ({ params, world }) =>
    drawPage(findPayment(world, params.id)),
  ),
  route('POST', '/bank/payments/{id}', {}, ({ params, world }) => {
    const payment = findPayment(world, params.id);
    if (!payment.isPaid) {
      payment.isPaid = true;
      topUp(payment.account, payment.amount);
    }
    return drawPage(payment);
  }),
];

/** Makes a bank transfer arrive, as if somebody had sent it by the details that the app shows. */
export function transfer({ accounts }: World, body: Record<string, unknown>) {
  const { account: id = accounts[0].info.id, amount } = body;
  const account = accounts.find(({ info }) => info.id === id);
  if (!account || typeof amount !== 'number' || !(amount > 0)) {
    throw new Refusal(400, { detail: 'A transfer needs an amount, and the id of an account' });
  }
  topUp(account, amount);
  return ok(null);
}
