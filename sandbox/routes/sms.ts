/*
 * Sends SMS codes and checks what the investor types in. Before sending, it looks for an obstacle
 * and answers with that instead. Otherwise the app gets an id, which it returns with the code for
 * checking.
 */
import { route } from '../routing';
import { bareNumber } from '../world/sms';
import type { World } from '../world/world';

const refuse = (error: string) => ({ status: 'error', error });

type Credentials = { username?: unknown; password?: unknown };

/** Why no code is sent for an operation; "skip" when it needs none. */
function findObstacle(world: World, action: string, phone: string, data: Credentials) {
  const owner = world.accounts.find(({ info }) => info.phone === bareNumber(phone));
  // A number that has an owner stops a registration, while a number without one stops the actions
  // that are neither registration nor sign-in.
  if (action === 'register-phone') {
    return owner && refuse('Этот номер телефона уже зарегистрирован. Войдите в свой аккаунт.');
  }
  if (action === 'login') {
    // Whoever gives a wrong password is refused by the sign-in itself.
    const account = world.findAccount(String(data.username), String(data.password));
    // `undefined` lets the code go out. "skip" sends the app straight on to the sign-in.
    return !account || account.withoutSms ? { status: 'skip' } : undefined;
  }
  return owner ? undefined : refuse('Аккаунт с этим номером телефона не найден');
}

export const smsRoutes = [
  route('POST', '/invest/api/sms/send_code', {}, ({ body, world }) => {
    const [action, phone] = [String(body.action), String(body.phone)];
    // Missing data becomes an empty object, whose absent name and password then match as the text
    // "undefined".
    const obstacle = findObstacle(world, action, phone, body.data ?? {});
    return obstacle ?? { status: 'OK', id: world.sendSms(phone, action) };
  }),
  route('POST', '/invest/api/sms/verify_code', {}, ({ body, world }) => {
    const status = world.confirmSms(String(body.sms_id), String(body.code));
    return status === 'dead' ? refuse('Код больше не действует. Запросите новый.') : { status };
  }),
];
