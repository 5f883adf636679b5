/*
 * Gives out tokens for a phone and password, and exchanges a refresh token for new ones. Failures
 * of either kind are answered with 401.
 */
import { Refusal, route } from '../routing';

export const tokenRoutes = [
  route('POST', '/invest/api/token/', {}, ({ body, world }) => {
    const phone = String(body.username);
    const account = world.findAccount(phone, String(body.password));
    // `withoutSms` is looked at first, so such accounts sign in without a proof.
    if (!account || !(account.withoutSms || world.takeSmsProof(body.sms_id, 'login', phone))) {
      throw new Refusal(401, { detail: 'Не найдено активной учетной записи с указанными данными' });
    }
    return world.signIn(account.info.id);
  }),
  route('POST', '/invest/api/token/refresh/', {}, ({ body, world }) => {
    const tokens = world.refresh(String(body.refresh));
    if (!tokens) {
      throw new Refusal(401, { detail: 'Токен недействителен' });
    }
    return tokens;
  }),
];
