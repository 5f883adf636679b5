/*
 * Leads an investor through identification: passport, then the company if there is one, the
 * agreement, the status of an individual, and the balance. `account.stage` holds the place, and
 * handlers that move it compare it with `STAGE` first, so a step sent out of turn gets an error.
 * Uploaded files gather in `account.documents`, and passport pages must be uploaded first, because
 * the passport step refers to them by the ids that the upload returned.
 */
import type { FormPart } from '../requestBody';
import { Refusal, route, type Call } from '../routing';
import { STRATEGIES } from '../world/autoinvest';
import {
  COMPANY,
  INDIVIDUAL,
  isCompany,
  makePassport,
  personOf,
  STAGE,
  stateOf,
} from '../world/identification';
import type { Account } from '../world/world';

type Investing = Call<string, true>;

const refuse = (error: string, data?: object) => ({ status: 'error', error, data });

/** Moves the investor on, and tells the app where they are. */
function goTo(account: Account, stage: number) {
  account.stage = stage;
  return { status: 'OK', state: stateOf(account) };
}

/**
 * Checks that an id belongs to a file uploaded under the field name `kind`. Ids count from 1, so
 * id 3 means `documents[2]`. An unknown id, a wrong kind and an id that is not a number are
 * refused alike.
 */
function findPage({ documents }: Account, id: unknown, kind: string): number {
  const page = typeof id === 'number' ? documents[id - 1] : undefined;
  if (page?.name !== kind) {
    throw new Refusal(400, {
      [kind === 'passport-main' ? 'main_page_id' : 'address_page_id']: ['Загрузите фото ещё раз.'],
    });
  }
  return Number(id);
}

function takePassport({ account, body }: Investing) {
  // This relies on the order of the stages: the passport is accepted at its own stage and at
  // earlier ones.
  if (account.stage > STAGE.passport) {
    return refuse('Паспорт уже принят');
  }
  const { identification } = account;
  // If a page is not found, `findPage` throws before the assignment, and the former passport
  // stays. `nextPerson` is the name that `takeCompany` leaves after a mismatch.
  identification.passport = {
    ...makePassport(identification.nextPerson),
    main_page_id: findPage(account, body.main_page_id, 'passport-main'),
    address_page_id: findPage(account, body.address_page_id, 'passport-address'),
  };
  // Any type other than `COMPANY` counts as an individual.
  identification.type = body.type === COMPANY ? COMPANY : INDIVIDUAL;
  return goTo(account, body.type === COMPANY ? STAGE.company : STAGE.agreement);
}

/**
 * The fields of a suggested organization that `takeCompany` reads. They are optional, because the
 * JSON comes from the request.
 */
type Suggested = {
  value?: string;
  data?: { type?: string; name?: { full?: string }; management?: { name?: string } };
};

function takeCompany({ account, body }: Investing) {
  const { passport } = account.identification;
  if (account.stage !== STAGE.company || !passport) {
    return refuse('Организация уже указана');
  }
  const { value, data } = JSON.parse(String(body.data)) as Suggested;
  // The name inside the JSON must equal the one sent beside it, and `confirm` must be exactly
  // `true`.
  if (!data || value !== body.company || body.confirm !== true) {
    throw new Refusal(400, { company: ['Выберите организацию из списка.'] });
  }
  // A sole trader is their own head, so the full name is compared. For other organizations it is
  // the name of the manager.
  const head = data.type === 'INDIVIDUAL' ? data.name?.full : data.management?.name;
  if (head !== personOf(passport)) {
    // The stage does not move on a mismatch, so the investor can name another organization, go on
    // as an individual, or send the passport again. In the last case this name goes to
    // `makePassport`.
    account.identification.nextPerson = head ?? '';
    return refuse('Данные директора не совпадают с паспортом', {
      error_type: 'owner_not_matched',
    });
  }
  account.info.name = String(value);
  return goTo(account, STAGE.agreement);
}

const CONSENTS = ['confirm_rules', 'confirm_tax_resident', 'confirm_electronic_signature'];

function takeAgreement({ account, body, world }: Investing) {
  if (account.stage !== STAGE.agreement) {
    return refuse('Соглашение уже подписано');
  }
  // Missing consents are reported together: if just `confirm_rules` is given, the answer names the
  // other two.
  const missing = CONSENTS.filter((name) => body[name] !== true);
  if (missing.length > 0) {
    throw new Refusal(
      400,
      Object.fromEntries(missing.map((name) => [name, ['Необходимо согласие.']])),
    );
  }
  if (!world.takeSmsProof(body.sms_id, 'qualification-agreement', account.info.phone)) {
    return refuse('Подтвердите соглашение кодом из СМС');
  }
  const { strategy } = body;
  account.autoinvest.enabled = body.confirm_functional === true;
  // An unknown or missing strategy does not stop the signing. The account then keeps the strategy
  // it had.
  if (STRATEGIES.some((one) => one.strategy === strategy)) {
    Object.assign(account.autoinvest, { strategy, default: false });
  }
  // Companies skip the status step, and `takeStatus` refuses them.
  return goTo(account, isCompany(account) ? STAGE.balance : STAGE.status);
}

/**
 * A part with a file name is a file. Plain form fields, such as `action`, have none.
 */
const isFile = ({ filename }: FormPart) => filename !== undefined;

function takeStatus({ account, parts }: Investing) {
  if (account.stage < STAGE.status || isCompany(account)) {
    return refuse('Сейчас статус указать нельзя');
  }
  // Without an `action` part this becomes the text "undefined", which fails the check below.
  const action = String(parts.find(({ name }) => name === 'action')?.content);
  if (!/^qualification_(confirm|none|later)$/.test(action)) {
    throw new Refusal(400, { action: ['Неизвестный статус.'] });
  }
  const proofs = parts.filter(isFile);
  // Documents are required just for confirming the status. The other two actions work without
  // them.
  if (action === 'qualification_confirm' && proofs.length === 0) {
    return refuse('Приложите хотя бы один документ');
  }
  // Proofs go to the end of the list, so the ids of passport pages stay valid.
  account.documents.push(...proofs);
  return goTo(account, STAGE.balance);
}

export const qualificationRoutes = [
  route('GET', '/invest/api/qualification', { private: true }, ({ account }) => ({
    status: 'OK',
    state: stateOf(account),
  })),
  route('POST', '/invest/api/qualification/passport_upload', { private: true }, takePassport),
  route('POST', '/invest/api/qualification/company', { private: true }, takeCompany),
  route('POST', '/invest/api/qualification/company/fallback', { private: true }, ({ account }) => {
    if (account.stage !== STAGE.company) {
      return refuse('Организация уже указана');
    }
    account.identification.type = INDIVIDUAL;
    return goTo(account, STAGE.agreement);
  }),
  route('POST', '/invest/api/qualification/passport/reupload', { private: true }, ({ account }) => {
    if (account.stage !== STAGE.company) {
      return refuse('Паспорт уже принят');
    }
    // The stage goes back along with the passport, so `takePassport` accepts a new one and sets
    // the type again.
    account.identification.passport = undefined;
    return goTo(account, STAGE.none);
  }),
  route('POST', '/invest/api/qualification/agreement', { private: true }, takeAgreement),
  route('POST', '/invest/api/qualification/status', { private: true }, takeStatus),

  route('POST', '/invest/api/upload', { private: true }, ({ parts, account }) => {
    const files = parts.filter(isFile);
    if (files.length === 0) {
      throw new Refusal(400, { detail: 'Файл не передан' });
    }
    const documents: Record<string, number[]> = {};
    for (const file of files) {
      // `push` returns the new length, which serves as the id that `findPage` expects. Two files
      // sent as `passport-main` to an empty account give the ids [1, 2] under that name.
      const id = account.documents.push(file);
      (documents[file.name] ??= []).push(id);
    }
    return { status: 'OK', documents };
  }),
];
