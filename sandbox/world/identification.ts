import { TAX_RATE } from './schedule';
import type { Account, World } from './world';

/** The stages of an identification. Below PASSPORT, the investor has uploaded none yet. */
export const STAGE = { none: 0, passport: 11, company: 12, agreement: 21, status: 31, balance: 41 };

export const INDIVIDUAL = 1;
export const COMPANY = 2;

/** What the platform's staff have read in the photos of a passport. */
type Passport = {
  last_name: string;
  first_name: string;
  middle_name: string;
  birthday: string;
  passport_number: string;
  main_page_id?: number;
  address_page_id?: number;
};

export type Identification = {
  type?: number;
  passport?: Passport;
  isVerified: boolean;
  /** Who is in the pictures that the investor will upload next. The sandbox can't read pictures. */
  nextPerson: string;
};

/** The director of a company in `suggestions.ts`. New investors who register that company pass at once. */
const DIRECTOR = 'Мельников Павел Андреевич';

export const makePassport = (person: string): Passport => {
  const [last_name = '', first_name = '', middle_name = ''] = person.split(' ');
  const [birthday, passport_number] = ['12.04.1984', '45 00 000017'];
  return { last_name, first_name, middle_name, birthday, passport_number };
};

export const personOf = ({ last_name, first_name, middle_name }: Passport) =>
  [last_name, first_name, middle_name].join(' ');

/** Makes what is known of an investor who has come to a stage, and whose passport has been verified if they are through. */
export const identify = (stage: number, person = DIRECTOR, type = INDIVIDUAL): Identification =>
  stage < STAGE.passport
    ? { isVerified: false, nextPerson: person }
    : {
        type,
        passport: makePassport(person),
        isVerified: stage === STAGE.balance,
        nextPerson: person,
      };

export const isCompany = ({ identification }: Account) => identification.type === COMPANY;

/** The share of an investor's income that is withheld as tax. */
export const taxRateOf = (account: Account) => (isCompany(account) ? 0 : TAX_RATE);

/** What the app is told. */
export const stateOf = ({ stage, identification }: Account) => {
  const { type, passport, isVerified } = identification;
  return { stage, type, passport, passport_verified: isVerified };
};

/** Marks the passport of an investor as verified; by default, of the one who registered last. */
export function verifyPassport({ accounts }: World, id: unknown = accounts.at(-1)?.info.id) {
  const account = accounts.find(({ info }) => info.id === id);
  if (!account?.identification.passport) {
    return false;
  }
  account.identification.isVerified = true;
  account.info.name ||= personOf(account.identification.passport);
  return true;
}
