/*
 * Shows an investor's profile and changes its parts: bank details, email, notification choices and
 * push devices. The edits of bank details and email write to the account last, so a refused
 * request leaves it as it was. Devices live apart from the accounts, in one list of the world,
 * where an entry carries the id of its account.
 */
import { type Call, ok, readText, Refusal, route } from '../routing';
import { accountDetails } from '../world/accountDetails';
import { changeCategories } from '../world/profiles';
import { findFaults } from '../world/withdrawals';
import type { Account } from '../world/world';

/**
 * Personal data is taken out of the stored profile and joined with the name, email and phone under
 * `profile`. The remaining fields stay at the top level of the answer.
 */
function profileOf({ info, inn, credentials, profile, withoutSms }: Account) {
  const { personal, ...choices } = profile;
  // 79990000101 becomes +7 (999) 000-01-01. A number of another shape does not match and stays
  // unchanged.
  const phone = info.phone.replace(/^7(\d{3})(\d{3})(\d\d)(\d\d)$/, '+7 ($1) $2-$3-$4');
  return {
    ...choices,
    credentials,
    profile: { ...personal, inn, public_id: info.id, name: info.name, email: info.email, phone },
    security: { enable_2fa: !withoutSms },
    push_notifications_available: true,
  };
}

export const profileRoutes = [
  route('GET', '/invest/api/profile/info', { private: true }, ({ account }) =>
    ok(profileOf(account)),
  ),
  route(
    'POST',
    '/invest/api/profile/credentials/edit',
    { private: true },
    ({ account, body, world }) => {
      // A field that is missing or is not text becomes '', so `findFaults` gets a string for each
      // of them.
      const text = (field: string) => (typeof body[field] === 'string' ? body[field] : '');
      const details = {
        account: text('account'),
        bic: text('bic'),
        bank: text('bank'),
        corr_account: text('corr_account'),
      };
      // Faults are looked for before the SMS proof is taken, so a mistyped field does not cost the
      // investor a confirmation.
      const faults = findFaults(details);
      if (Object.keys(faults).length > 0) {
        throw new Refusal(400, faults);
      }
      const { phone } = account.info;
      if (!world.takeSmsProof(body.sms_id, 'profile-credentials', phone, details)) {
        return { status: 'error', error: 'Подтвердите реквизиты кодом из SMS' };
      }
      account.credentials = details;
      return ok(null);
    },
  ),
  route('POST', '/invest/api/profile/email/edit', { private: true }, ({ account, body, world }) => {
    const email = typeof body.email === 'string' ? body.email.trim() : '';
    if (!/^\S+@\S+\.\S+$/.test(email)) {
      throw new Refusal(400, { email: ['Введите правильный адрес электронной почты.'] });
    }
    // The investor's own address does not count as taken, so saving it again succeeds.
    if (world.accounts.some((other) => other !== account && other.info.email === email)) {
      throw new Refusal(400, { email: ['Этот адрес уже занят.'] });
    }
    account.info.email = email;
    return ok(null);
  }),
  route(
    'POST',
    '/invest/api/profile/notifications/edit/v2',
    { private: true },
    ({ account: { profile }, body }) => {
      profile.notifications = changeCategories(profile.notifications, body.email);
      profile.push_notifications = changeCategories(profile.push_notifications, body.push);
      // The switch may be left out of the body, and then keeps its value.
      if (typeof body.push_enabled === 'boolean') {
        profile.push_notifications_enabled = body.push_enabled;
      }
      return ok(null);
    },
  ),

  route('GET', '/invest/api/account/info', { private: true }, ({ account }) => ok(account.info)),
  route('GET', '/invest/api/account/details', { private: true }, ({ account }) =>
    ok(accountDetails(account)),
  ),
];

/** Sends an account's notifications to a phone. If the phone had another token before, the new one replaces it. */
function addDevice({ account, body, world: { pushDevices } }: Call<string, true>) {
  const account_id = account.info.id;
  const device_token = readText(body, 'device_token');
  const device = { account_id, device_token, device_name: readText(body, 'device_name') };
  // The same token or the previous one marks the entry to replace, within this account.
  // Registering a phone again therefore does not add a second entry.
  const index = pushDevices.findIndex(
    (other) =>
      other.account_id === account_id &&
      (other.device_token === device_token || other.device_token === body.last_token),
  );
  // Without a match the index is -1, and splicing at the end removes nothing and appends: with
  // three devices it is splice(3, 1, device).
  pushDevices.splice(index < 0 ? pushDevices.length : index, 1, device);
  return ok(null);
}

/**
 * One handler serves adding and updating, because it replaces a known token and appends an unknown
 * one.
 */
export const pushDeviceRoutes = [
  route('POST', '/invest/api/profile/notifications/add_device', { private: true }, addDevice),
  route(
    'POST',
    '/invest/api/profile/notifications/update_device_token',
    { private: true },
    addDevice,
  ),
  route('POST', '/invest/api/profile/notifications/revoke_device', {}, ({ body, world }) => {
    const token = readText(body, 'device_token');
    // The token alone decides what goes, whichever account it belongs to. An unknown token also
    // gets a good answer.
    world.pushDevices = world.pushDevices.filter(({ device_token }) => device_token !== token);
    return ok(null);
  }),
];
