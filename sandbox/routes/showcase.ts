import { ok, Refusal, route } from '../routing';

const LIMIT = 500_000;

export const showcaseRoutes = [
  route('POST', '/invest/api/showcase/order', {}, ({ body }) => {
    const amount = Number(String(body.amount).replaceAll(/\s/g, '').replace(',', '.'));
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
