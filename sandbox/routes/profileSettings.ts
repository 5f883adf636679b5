/*
 * Changes the password and the SMS check at sign-in, lists tariffs, and manages the tokens of
 * integrations. A new password, switching the SMS check off and a new token need an SMS proof,
 * while switching the check on and deleting a token do not. Faults in password fields are thrown
 * as a `Refusal`, and a missing proof is returned as an error object.
 */
import { notFound, ok, Refusal, route } from '../routing';
import { connect, disconnect, listServices } from '../world/integrations';
import { listTariffs } from '../world/tariffs';

const refuse = (error: string) => ({ status: 'error', error });

const UNCONFIRMED = refuse('Подтвердите действие кодом из SMS');

/** Returns what is wrong with each field of a new password. */
function findFaults(password: string, { old, repeated }: { old: boolean; repeated: boolean }) {
  // The pattern matches digits alone and also empty text. So "12345678" is weak in spite of its
  // length, while "abc12345" passes.
  const isWeak = password.length < 8 || /^\d*$/.test(password);
  // Spreading `false` adds nothing, so the result has a key for each failed check and is empty for
  // a good password. The caller relies on that when it counts the keys.
  return {
    ...(!old && { old_password: ['Текущий пароль введён неверно.'] }),
    ...(isWeak && { password: ['Пароль слишком простой: нужны 8 знаков, и не только цифры.'] }),
    ...(!repeated && { password_confirm: ['Пароли не совпадают.'] }),
  };
}

export const profileSettingsRoutes = [
  route(
    'POST',
    '/invest/api/profile/password/edit',
    { private: true },
    ({ account, body, world }) => {
      // A password that is not text becomes '', which counts as weak and is refused below.
      const password = typeof body.password === 'string' ? body.password : '';
      const faults = findFaults(password, {
        old: body.old_password === account.password,
        repeated: body.password_confirm === password,
      });
      if (Object.keys(faults).length > 0) {
        throw new Refusal(400, faults);
      }
      const { phone } = account.info;
      if (!world.takeSmsProof(body.sms_id, 'change-password', phone, { password })) {
        return UNCONFIRMED;
      }
      account.password = password;
      return ok(null);
    },
  ),
  route(
    'POST',
    '/invest/api/profile/security/2fa',
    { private: true },
    ({ account, body, world }) => {
      // Accounts of type 10 are refused whichever way they turn the switch.
      if (account.info.account_type === 10) {
        return refuse('Эта функция доступна с тарифа Premium');
      }
      const { phone } = account.info;
      // Whatever is not exactly `true` counts as switching off and needs a proof. When switching
      // on, `&&` stops before a proof is taken.
      if (body.enable !== true && !world.takeSmsProof(body.sms_id, 'disable-2fa', phone)) {
        return UNCONFIRMED;
      }
      // The account stores the opposite of what the app sends: `enable: true` gives `withoutSms =
      // false`.
      account.withoutSms = body.enable !== true;
      return ok(null);
    },
  ),

  route('GET', '/invest/api/profile/tariffs/v2', { private: true }, ({ account }) =>
    ok(listTariffs(account.info.account_type)),
  ),

  route('GET', '/invest/api/integrations', { private: true }, ({ account }) =>
    ok(listServices(account.integrations)),
  ),
  route(
    'POST',
    '/invest/api/integrations/{integrationId}/token',
    { private: true },
    ({ params: { integrationId }, account, body, world }) => {
      const { phone } = account.info;
      const operation = { integrationId };
      if (!world.takeSmsProof(body.sms_id, 'create-integration-token', phone, operation)) {
        return UNCONFIRMED;
      }
      const token = connect(account.integrations, integrationId);
      // When `connect` gives no token, the answer is "not found".
      if (!token) {
        throw notFound();
      }
      return ok({ token });
    },
  ),
  route(
    'POST',
    '/invest/api/integrations/{integrationId}/token/delete',
    { private: true },
    ({ params: { integrationId }, account }) =>
      disconnect(account.integrations, integrationId) ? ok(null) : refuse('Токен уже удалён'),
  ),
];
