/*
 * Lists loans and takes orders without asking for a sign-in. The list is searched, sorted and
 * filtered first and then held back for the delay, while an order is checked and sent back as it
 * came.
 */
import { setTimeout as wait } from 'node:timers/promises';

import { answerList } from '../listing';
import { ok, Refusal, route } from '../routing';
import { loanParts } from '../world/loanParts';
import { RATINGS } from '../world/loans';

/** The largest amount that an order may have, in roubles. */
const LIMIT = 500_000;

/** Milliseconds until the list answers, so that one can see what typing and scrolling do meanwhile. */
const DELAY = 400;

export const showcaseRoutes = [
  route('GET', '/invest/api/showcase/loans', {}, async ({ query }) => {
    const answer = answerList(loanParts(), query, {
      search: ({ company, loan_isin }) => `${company} | ${loan_isin}`,
      sort: {
        date: ({ date }) => date,
        amount: ({ amount }) => amount,
        interest_rate: ({ interest_rate }) => interest_rate,
        rating: ({ rating }) => RATINGS.indexOf(rating),
      },
      filter: { rating: ({ rating }) => rating, status: ({ status }) => status },
    });
    // With `ref: false` the waiting timer does not keep the process alive by itself.
    await wait(DELAY, undefined, { ref: false });
    return answer;
  }),

  route('POST', '/invest/api/showcase/order', {}, ({ body }) => {
    // "1 500,50" becomes 1500.5. Text that is no number becomes NaN.
    const amount = Number(String(body.amount).replaceAll(/\s/g, '').replace(',', '.'));
    // The negated comparison also catches NaN, which `amount > LIMIT` would let through. Exactly
    // 500,000 passes.
    const errors = {
      ...(!(amount <= LIMIT) && { amount: [`Доступно не больше ${LIMIT} ₽.`] }),
      ...(body.password !== 'investor' && { password: ['Неверный пароль.'] }),
    };
    if (Object.keys(errors).length > 0) {
      throw new Refusal(400, { ...errors, non_field_errors: ['Проверьте заявку.'] });
    }
    return ok(body);
  }),
];
