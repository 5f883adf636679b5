import { Refusal, route } from '../routing';

export const tokenRoutes = [
  route('POST', '/invest/api/token/', {}, ({ body, world }) => {
    const account = world.findAccount(String(body.username), String(body.password));
    if (!account) {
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
