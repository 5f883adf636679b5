import { Refusal, route } from '../routing';

export const tokenRoutes = [
  route('POST', '/invest/api/token/refresh/', {}, ({ body, world }) => {
    const tokens = world.refresh(String(body.refresh));
    if (!tokens) {
      throw new Refusal(401, { detail: 'Токен недействителен' });
    }
    return tokens;
  }),
];
