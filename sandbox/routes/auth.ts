/*
 * Creates accounts, sets new passwords and signs investors in. Registering and resetting check the
 * form first and the SMS proof last, and only then change the world. A wrong field is thrown as a
 * Refusal under that field's name, while an unproven phone comes back as an ordinary answer with
 * status error.
 */
import { ok, Refusal, route } from '../routing';
import { bareNumber } from '../world/sms';

const isAddress = (text: unknown) => typeof text === 'string' && /^\S+@\S+\.\S+$/.test(text);

const STALE_CODE = { status: 'error', error: 'Подтвердите номер телефона ещё раз' };

export const authRoutes = [
  route('POST', '/invest/api/auth/register', {}, ({ body, world }) => {
    const phone = String(body.phone);
    if (!isAddress(body.email)) {
      throw new Refusal(400, { email: ['Введите правильный адрес электронной почты.'] });
    }
    if (world.accounts.some(({ info }) => info.email === body.email)) {
      throw new Refusal(400, { email: ['Этот адрес уже занят.'] });
    }
    if (!world.takeSmsProof(body.sms_id, 'register-phone', phone)) {
      return STALE_CODE;
    }
    return ok(world.signIn(world.register(bareNumber(phone), String(body.email))));
  }),
  route('POST', '/invest/api/auth/password/reset', {}, ({ body, world }) => {
    const { password1, password2 } = body;
    // The pattern also matches an empty text, so an empty password is refused here together with
    // one such as 123456.
    if (typeof password1 !== 'string' || /^\d*$/.test(password1)) {
      throw new Refusal(400, { password1: ['Введённый пароль состоит только из цифр.'] });
    }
    if (password1 !== password2) {
      throw new Refusal(400, { password2: ['Пароли не совпадают.'] });
    }
    // Accounts are registered under the bare number, so the phone has to be brought to that form
    // before it is compared.
    const phone = bareNumber(String(body.phone));
    const account = world.accounts.find(({ info }) => info.phone === phone);
    // An unknown number and a failed proof get the same answer. Without an account the proof isn't
    // even taken.
    if (!account || !world.takeSmsProof(body.sms_id, 'reset-pass', phone)) {
      return STALE_CODE;
    }
    account.password = password1;
    return ok(null);
  }),
  route('POST', '/invest/api/auth/switch', { private: true }, ({ body, world }) => {
    const isKnown = world.accounts.some(({ info }) => info.id === body.investor_id);
    return isKnown
      ? ok(world.signIn(Number(body.investor_id)))
      : { status: 'error', error: 'Этот аккаунт недоступен' };
  }),
];
