/*
 * Signs investors in, registers them, resets passwords, switches accounts, and sends and checks
 * SMS codes. An operation with a code takes three requests: `send_code` returns an id,
 * `verify_code` confirms it, and the operation itself passes it as `sms_id`. The action named at
 * sending has to be the one that the operation asks for, such as 'login' or 'reset-pass'. Sign-in,
 * registration and switching end in `world.signIn`.
 */
import { ok, Refusal, route } from '../routing';
import { bareNumber } from '../world/sms';
import type { World } from '../world/world';

const refuse = (error: string) => ({ status: 'error', error });

/** The answer when the code from SMS was never confirmed, or the confirmation has been used before. */
const STALE_CODE = refuse('Подтвердите номер телефона ещё раз');

/**
 * There must be text before the @ and a dot with text on both sides after it, so "a@b" fails.
 */
const isEmail = (text: unknown) => typeof text === 'string' && /^\S+@\S+\.\S+$/.test(text);

export const signInRoutes = [
  route('POST', '/invest/api/token/', {}, ({ body, world }) => {
    const phone = String(body.username);
    const account = world.findAccount(phone, String(body.password));
    // For an account without SMS the check ends before a proof is taken. A wrong password and a
    // missing proof get the same answer.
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

  route('POST', '/invest/api/auth/register', {}, ({ body, world }) => {
    const phone = String(body.phone);
    if (!isEmail(body.email)) {
      throw new Refusal(400, { email: ['Введите правильный адрес электронной почты.'] });
    }
    if (world.accounts.some(({ info }) => info.email === body.email)) {
      throw new Refusal(400, { email: ['Этот адрес уже занят.'] });
    }
    // The proof is taken after the email checks, because it cannot be used again: a refused email
    // leaves it for the next try.
    if (!world.takeSmsProof(body.sms_id, 'register-phone', phone)) {
      return STALE_CODE;
    }
    // `register` returns what `signIn` needs, so a new investor is signed in at once, with the
    // number in its bare form.
    return ok(world.signIn(world.register(bareNumber(phone), String(body.email))));
  }),
  route('POST', '/invest/api/auth/password/reset', {}, ({ body, world }) => {
    const { password1, password2 } = body;
    // The pattern matches empty text too, so an empty password is refused here.
    if (typeof password1 !== 'string' || /^\d*$/.test(password1)) {
      throw new Refusal(400, { password1: ['Введённый пароль состоит только из цифр.'] });
    }
    if (password1 !== password2) {
      throw new Refusal(400, { password2: ['Пароли не совпадают.'] });
    }
    const phone = bareNumber(String(body.phone));
    const account = world.accounts.find(({ info }) => info.phone === phone);
    // An unknown number gets the same answer as a stale code, and no proof is taken for it.
    if (!account || !world.takeSmsProof(body.sms_id, 'reset-pass', phone)) {
      return STALE_CODE;
    }
    // The answer carries no tokens: the investor signs in with the new password afterwards.
    account.password = password1;
    return ok(null);
  }),

  route('GET', '/invest/api/account/users', { private: true }, ({ world }) =>
    ok({ investors: world.accounts.map(({ info: { id, name } }) => ({ id, name })) }),
  ),
  route('POST', '/invest/api/auth/switch', { private: true }, ({ body, world }) => {
    // The comparison is strict, so an id sent as text is not found.
    const isKnown = world.accounts.some(({ info }) => info.id === body.investor_id);
    return isKnown ? ok(world.signIn(Number(body.investor_id))) : refuse('Этот аккаунт недоступен');
  }),
];

type Credentials = Readonly<{ username?: unknown; password?: unknown }>;

/** The answer when no code is sent for an operation: a refusal, or "skip" if the operation needs no code. */
function findObstacle(world: World, action: string, phone: string, data: Credentials) {
  const owner = world.accounts.find(({ info }) => info.phone === bareNumber(phone));
  // Registration needs a number that nobody has, so here an owner is the obstacle. For other
  // actions except sign-in, the lack of an owner is. `undefined` means that the code can be sent.
  if (action === 'register-phone') {
    return owner && refuse('Этот номер телефона уже зарегистрирован. Войдите в свой аккаунт.');
  }
  if (action === 'login') {
    // With a wrong password no code is sent either: the sign-in that follows refuses it.
    const account = world.findAccount(String(data.username), String(data.password));
    // Sign-in is judged by the name and password in `data`, not by the owner of `phone`.
    return !account || account.withoutSms ? { status: 'skip' } : undefined;
  }
  return owner ? undefined : refuse('Аккаунт с этим номером телефона не найден');
}

export const smsRoutes = [
  route('POST', '/invest/api/sms/send_code', {}, ({ body, world }) => {
    const [action, phone] = [String(body.action), String(body.phone)];
    // Spreading turns missing data into an empty object, so `findObstacle` can read its fields.
    const data = { ...(body.data as object | undefined) };
    const obstacle = findObstacle(world, action, phone, data);
    // A code is sent just when there is no obstacle. The data goes with it, as operations such as
    // 'change-password' also name their data when they take the proof.
    return obstacle ?? { status: 'OK', id: world.sendSms(phone, action, data) };
  }),
  route('POST', '/invest/api/sms/verify_code', {}, ({ body, world }) => {
    const status = world.confirmSms(String(body.sms_id), String(body.code));
    // A dead code becomes an error, and any other status goes to the app as it is.
    return status === 'dead' ? refuse('Код больше не действует. Запросите новый.') : { status };
  }),
];
