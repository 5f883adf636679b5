/*
 * Answers requests about cashback, bonus programmes and referrals. The state is read and changed
 * by functions of the world, and the handlers here check feedback and wrap the answers. Feedback
 * is checked but not stored.
 */
import type { CashbackSelection } from '../../src/api/rewards';
import { ok, Refusal, route } from '../routing';
import {
  bonusPrograms,
  cashbackOf,
  chooseCashback,
  lotteryOf,
  referralStatsOf,
} from '../world/rewards';

/**
 * Makes the route for a first choice or for a later edit. The verb ends the path and also tells
 * `chooseCashback` which of the two it is. That function returns an error text, or something falsy
 * on success.
 */
const choosing = (verb: 'choose' | 'edit') =>
  route('POST', `/invest/api/account/cashback/${verb}`, { private: true }, ({ account, body }) => {
    const { condition_id, type, extra } = body as CashbackSelection;
    const error = chooseCashback(account, { condition_id, type, extra }, verb === 'edit');
    return error ? { status: 'error', error } : ok(null);
  });

export const rewardsRoutes = [
  route('GET', '/invest/api/account/cashback', { private: true }, ({ account }) =>
    ok(cashbackOf(account)),
  ),
  choosing('choose'),
  choosing('edit'),
  route('POST', '/invest/api/account/cashback/feedback', { private: true }, ({ body }) => {
    // `includes` does not convert types, so the text "5" is refused, as is 4.5.
    if (![1, 2, 3, 4, 5].includes(body.score as number)) {
      throw new Refusal(400, { score: ['Оценка должна быть от 1 до 5.'] });
    }
    return ok(null);
  }),
  route('POST', '/invest/api/account/cashback/feedback/comment', { private: true }, ({ body }) => {
    const { comment } = body;
    // The length counts UTF-16 units, so many emoji take two or more of the 300. Text with half of
    // a surrogate pair is refused, and empty text passes.
    if (typeof comment !== 'string' || comment.length > 300 || !comment.isWellFormed()) {
      throw new Refusal(400, { comment: ['Проверьте комментарий.'] });
    }
    return ok(null);
  }),

  // The programmes stand beside the status of the answer, and not in its data.
  route('GET', '/invest/api/bonus/programs', { private: true }, () => ({
    status: 'OK',
    programs: bonusPrograms(),
  })),
  route('GET', '/invest/api/bonus/info', { private: true }, ({ account }) =>
    ok(referralStatsOf(account)),
  ),
  route('GET', '/invest/api/bonus/frost/state', { private: true }, ({ account }) =>
    ok(lotteryOf(account)),
  ),
];
