import { ok, Refusal, route } from '../routing';
import type { Account } from '../world';

const profileOf = ({ info }: Account) => ({
  profile: { public_id: info.id, name: info.name, email: info.email, phone: info.phone },
});

export const profileRoutes = [
  route('GET', '/invest/api/profile/info', { private: true }, ({ account }) =>
    ok(profileOf(account)),
  ),
  route('POST', '/invest/api/profile/email/edit', { private: true }, ({ account, body, world }) => {
    const email = typeof body.email === 'string' ? body.email.trim() : '';
    if (!/^\S+@\S+\.\S+$/.test(email)) {
      throw new Refusal(400, { email: ['Введите правильный адрес электронной почты.'] });
    }
    if (world.accounts.some((other) => other !== account && other.info.email === email)) {
      throw new Refusal(400, { email: ['Этот адрес уже занят.'] });
    }
    account.info.email = email;
    return ok(null);
  }),
  route('POST', '/invest/api/profile/notifications/revoke_device', {}, () => ok(null)),
];
