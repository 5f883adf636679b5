/*
 * Gives investors their contact person, a link for signing in to an outside service, and a
 * searchable list of questions. The contacts are built once, when the module loads, and the photo
 * is read then, so a missing picture stops the loading and not a later request.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { answerList } from '../listing';
import { notFound, ok, route } from '../routing';
import { FAQ } from '../world/faq';

/**
 * The path starts from this module's folder, so it does not depend on where the process was
 * started.
 */
const PHOTO = join(__dirname, '..', 'world', 'manager.png');

const MANAGER = {
  name: 'Егорова Анна Викторовна',
  phone: '79990000101',
  email: 'egorova@example.org',
  telegram_username: 'example_manager',
  image_url: `data:image/png;base64,${readFileSync(PHOTO, 'base64')}`,
};

/**
 * It must stand after `MANAGER`, whose name it reads while loading.
 */
const STAND_IN = {
  name: 'Титов Павел Олегович',
  phone: '79990000102',
  email: 'pavel@example.org',
  substitute_to: MANAGER.name,
};

/** Other services that the platform can sign an investor in to. */
const OUTSIDE_SERVICES = new Set(['useresponse']);

export const supportRoutes = [
  // Only investors with a higher tariff reach the manager. The others get her stand-in.
  route('GET', '/invest/api/account/manager', { private: true }, ({ account }) =>
    ok(account.info.account_type > 10 ? MANAGER : STAND_IN),
  ),

  route('POST', '/invest/api/account/sso/{service}', { private: true }, ({ params }) => {
    // A service outside the set is answered as not found.
    if (!OUTSIDE_SERVICES.has(params.service)) {
      throw notFound();
    }
    // Each answer carries a new random ticket.
    return ok({ url: `https://feedback.example/sign-in?ticket=${randomUUID()}` });
  }),

  route('GET', '/invest/api/profile/faq', { private: true }, ({ query }) =>
    answerList(FAQ, query, {
      search: ({ title, description }) => `${title} | ${description}`,
      sort: {},
      filter: {},
    }),
  ),
];
