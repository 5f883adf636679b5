import { randomUUID } from 'node:crypto';

import type { CrashReport } from '../crashReports';
import type { FormPart } from '../requestBody';
import type { Conversation } from '../supportChat';
import type { LastNext } from '../testPage';
import type { AnalyticsCommand } from '../webAnalytics';

import { makeAutoinvest, type Autoinvest } from './autoinvest';
import { makeContracts, type Contract } from './contracts';
import { COMPANY, identify, type Identification } from './identification';
import { someConnections, type Connections } from './integrations';
import { makeLoanRequests, reserveIn, type LoanRequest } from './loanRequests';
import { addDays, today } from './loans';
import { makeExchange, type Exchange } from './orderBook';
import { makeProfile, type Profile, type PushDevice } from './profiles';
import { makeRewards, type Rewards } from './rewards';
import { bareNumber, createSmsCodes, type Sms } from './sms';
import type { SbpPayment } from './topUps';

export type Account = {
  password: string;
  /** True if the account needs no code by SMS to sign in. */
  withoutSms: boolean;
  info: {
    id: number;
    name: string;
    phone: string;
    email: string;
    segments: number[];
    account_type: number;
    account_type_date: string;
    register_date: string;
  };
  /**
   * Roubles: `free` is not lent to anybody, `safe` is the part of it that must not be invested. `held` isn't free any
   * more, because it is kept for the investor's orders to buy.
   */
  money: { free: number; safe: number; held?: number };
  /** Top-ups that have arrived, but are only credited once the investor is identified. */
  arrived: number[];
  contracts: Contract[];
  /** How many reserves the investor may cancel in a day without losing their cashback; absent if that isn't at stake. */
  freeCancellations?: number;
  rewards: Rewards;
  profile: Profile;
  /** Uploaded files; a file's id is its position, counted from 1. */
  documents: FormPart[];
  /** The next step of the investor's identification: 11 passport, 12 company, 21 agreement, 31 status, 41 done. */
  stage: number;
  identification: Identification;
  /** The steps of the tours that the investor has seen, and the strategy that the welcome test recommended. */
  onboarding: { steps: string[]; recommended_strategy: string | null };
  /** A badge of the type "see" disappears once it was seen, one of the type "seen" only when its task is done. */
  badges: { id: number; complete_type: string; path: string; status: string }[];
  /** Why the investor counts as a qualified one; null when they don't. */
  passedType: string | null;
  autoinvest: Autoinvest;
  /** The taxpayer's number, and the bank account that withdrawn money goes to. */
  inn: string;
  credentials: { bic: string; bank: string; account: string; corr_account: string };
  /** The outside services that may read the account. */
  integrations: Connections;
  /** Parts of the app that the platform has switched on for this account. */
  features: string[];
  /** What the app should tell the web analytics about this account. */
  gtm: { groups: { name: string }[]; events: { name: string }[] };
};

/** Versions of the app. Those below `min_supported` are refused, those below `deprecating` will be soon. */
type VersionLimits = { min_supported: string; deprecating: string; latest: string };

export type Tokens = { access: string; refresh: string };

const ACCESS_LIFETIME = 300_000;

/** Everything that the sandbox's platform knows. Routes and tests read and change it directly. */
export type World = ReturnType<typeof createSmsCodes> & {
  accounts: [Account, Account, ...Account[]];
  versions: VersionLimits;
  loanRequests: LoanRequest[];
  exchange: Exchange;
  pushDevices: PushDevice[];
  /** Payments that investors have begun in the app, oldest first. */
  sbpPayments: SbpPayment[];
  /** Whether the welcome test also reports "next" on its last question, before or after the answers. */
  lastNextInTest: LastNext;
  /** What investors have written to the support. */
  conversations: Conversation[];
  /** What the web analytics were told, oldest first. */
  analytics: AnalyticsCommand[];
  /** What the service of crash reports was sent, oldest first. */
  crashReports: CrashReport[];
  /** What the app told about its phone, each time that it registered one. */
  registeredDevices: Record<string, unknown>[];
  /** Finds the account with this phone and password. */
  findAccount(phone: string, password: string): Account | undefined;
  /** Opens an empty account and returns its id. */
  register(phone: string, email: string): number;
  /** Signs in to an account without its password; to the first one by default. */
  signIn(accountId?: number): Tokens;
  /** Exchanges a refresh token for new tokens. It works only once: after that, or if it is unknown, there are none. */
  refresh(token: string): Tokens | undefined;
  /** The account that an access token belongs to; none if the token is wrong or expired. */
  accountOf(access: string): Account | undefined;
};

export function createWorld(onSms?: (sms: Sms) => void): World {
  const accounts = createAccounts();
  const accessTokens = new Map<string, { account: Account; expires: number }>();
  const refreshTokens = new Map<string, Account>();

  function issueTokens(account: Account): Tokens {
    const tokens = { access: randomUUID(), refresh: randomUUID() };
    accessTokens.set(tokens.access, { account, expires: Date.now() + ACCESS_LIFETIME });
    refreshTokens.set(tokens.refresh, account);
    return tokens;
  }

  return {
    ...createSmsCodes(onSms),
    accounts,
    versions: { min_supported: '1.0.0', deprecating: '1.0.0', latest: '1.0.0' },
    loanRequests: makeLoanRequests(),
    exchange: makeExchange(),
    pushDevices: [],
    sbpPayments: [],
    lastNextInTest: 'never',
    conversations: [],
    analytics: [],
    crashReports: [],
    registeredDevices: [],
    findAccount(phone, password) {
      const number = bareNumber(phone);
      return accounts.find(
        (account) => account.info.phone === number && account.password === password,
      );
    },
    register(phone, email) {
      const id = Math.max(...accounts.map(({ info }) => info.id)) + 1;
      accounts.push(
        createAccount(
          { id, phone, email },
          { money: { free: 0, safe: 0 }, credentials: NO_BANK_DETAILS },
        ),
      );
      return id;
    },
    signIn(accountId = accounts[0].info.id) {
      const account = accounts.find(({ info }) => info.id === accountId);
      if (!account) {
        throw new Error(`The sandbox has no account ${accountId}.`);
      }
      return issueTokens(account);
    },
    refresh(token) {
      const account = refreshTokens.get(token);
      refreshTokens.delete(token);
      return account && issueTokens(account);
    },
    accountOf(access) {
      const session = accessTokens.get(access);
      return session && session.expires > Date.now() ? session.account : undefined;
    },
  };
}

/** What the platform sends of an investor who has never entered a bank account. */
const NO_BANK_DETAILS: Account['credentials'] = {
  bic: '',
  bank: '',
  account: '',
  corr_account: '',
};

/** The password of all accounts in the sandbox. It opens nothing else. */
export const SANDBOX_PASSWORD = 'investor';

function createAccount(
  info: Partial<Account['info']> & { id: number },
  {
    contracts: makeAll = () => [],
    stage = 0,
    ...more
  }: Partial<Omit<Account, 'info' | 'contracts'>> & { contracts?: () => Contract[] } = {},
): Account {
  let contracts: Contract[] | undefined;
  return {
    password: SANDBOX_PASSWORD,
    withoutSms: false,
    money: { free: 5250, safe: 0 },
    arrived: [],
    // Contracts are made when they are first read: there may be thousands, and every test starts a new world.
    get contracts() {
      return (contracts ??= makeAll());
    },
    set contracts(others) {
      contracts = others;
    },
    rewards: makeRewards(),
    profile: makeProfile(info.phone),
    documents: [],
    stage,
    identification: identify(stage, info.name),
    onboarding: { steps: [], recommended_strategy: null },
    badges: [],
    passedType: null,
    autoinvest: makeAutoinvest(),
    inn: `99000000${info.id}`,
    credentials: {
      bic: '049925100',
      bank: 'Банк «Образец»',
      account: `4081781000000000${info.id}`,
      corr_account: '30101810400000000100',
    },
    integrations: someConnections(),
    features: [],
    gtm: { groups: [], events: [] },
    ...more,
    info: {
      name: '',
      phone: '',
      email: '',
      segments: [1],
      account_type: 10,
      account_type_date: '2025-01-15',
      register_date: new Date().toISOString(),
      ...info,
    },
  };
}

const createAccounts = (): World['accounts'] => [
  createAccount(
    {
      id: 1017,
      name: 'Орлова Марина Сергеевна',
      phone: '79160000017',
      email: 'orlova@example.org',
      segments: [3, 8],
      account_type: 20,
      account_type_date: '2024-03-01',
      register_date: '2021-09-14T10:25:00+03:00',
    },
    {
      money: { free: 184_320.55, safe: 20_000 },
      contracts: () => [
        ...makeContracts(92, 510_001, 0),
        ...makeContracts(40, 510_093, 9000, { days: 3 * 365 }),
        reserveIn(0, { id: 510_133, amount: 20_000 }),
        reserveIn(1, { id: 510_134, amount: 7500 }),
      ],
      freeCancellations: 1,
      stage: 41,
      onboarding: { steps: [], recommended_strategy: 'balanced' },
      badges: [
        { id: 1, complete_type: 'see', path: 'home/cashback', status: 'active' },
        { id: 2, complete_type: 'see', path: 'settings/autoinvest/strategies', status: 'active' },
        { id: 3, complete_type: 'seen', path: 'settings/qualification', status: 'active' },
      ],
      passedType: 'assets-deposit',
      autoinvest: makeAutoinvest('balanced'),
      features: ['bonus-menu', 'waitings-interest-rate', 'cashback-edit'],
      gtm: { groups: [{ name: 'premium' }], events: [{ name: 'investor-premium' }] },
    },
  ),
  createAccount(
    {
      id: 2042,
      name: 'ООО «Тихая гавань»',
      phone: '79030000042',
      email: 'office@example.org',
      register_date: '2025-01-15T18:40:00+03:00',
    },
    {
      contracts: () => [
        ...makeContracts(7, 620_001, 128, { taxRate: 0 }),
        reserveIn(6, { id: 620_008, amount: 3000, taxRate: 0 }),
      ],
      stage: 41,
      identification: identify(41, 'Мельников Павел Андреевич', COMPANY),
      inn: '9900002042',
      autoinvest: makeAutoinvest('conservative'),
      rewards: makeRewards({ hasOldFriends: true, isDrawn: true }),
    },
  ),
  createAccount(
    {
      id: 3058,
      name: 'ИП Белов Кирилл Андреевич',
      phone: '79260000058',
      email: 'belov@example.org',
      register_date: '2026-05-20T09:15:00+03:00',
    },
    {
      withoutSms: true,
      stage: 12,
      identification: identify(12, 'Белов Кирилл Андреевич', COMPANY),
    },
  ),
  createAccount(
    {
      id: 4071,
      name: 'Громова Вера Ильинична',
      phone: '79190000071',
      email: 'gromova@example.org',
      segments: [3],
      account_type: 30,
      account_type_date: '2025-06-01',
      register_date: '2022-02-10T12:05:00+03:00',
    },
    {
      money: { free: 1_250_000, safe: 0 },
      contracts: () => [
        ...makeContracts(4999, 710_001, 10_000, KEEN),
        reserveIn(5, { id: 715_000, amount: 16_400 }),
      ],
      stage: 41,
      onboarding: { steps: [], recommended_strategy: 'balanced' },
      passedType: 'turnovers',
      autoinvest: makeAutoinvest('aggressive'),
      features: ['hypothesis-income-calculator'],
      rewards: makeRewards({
        selection: { condition_id: 1, type: 'interest_rate', extra: false },
        toppedUp: 20_000,
      }),
    },
  ),
  createAccount(
    {
      id: 5083,
      name: 'Зимина Дарья Олеговна',
      phone: '79210000083',
      email: 'zimina@example.org',
      register_date: '2023-05-10T14:30:00+03:00',
    },
    {
      money: { free: 60_000.5, safe: 0 },
      stage: 41,
      credentials: NO_BANK_DETAILS,
      features: ['hypothesis-income-calculator'],
    },
  ),
  createAccount(
    {
      id: 6060,
      name: 'Фомина Ольга Викторовна',
      phone: '79990006060',
      email: 'fomina@example.org',
      register_date: '2026-01-12T14:30:00+03:00',
    },
    // More than an investor may lend in a year who isn't a qualified one.
    { contracts: () => makeContracts(60, 810_001, 300, { days: 300 }), stage: 41 },
  ),
  createAccount(
    { id: 6071, name: 'Титов Олег Игоревич', phone: '79990006071', email: 'titov@example.org' },
    // The passport is uploaded, but not verified yet.
    { stage: 41, identification: { ...identify(41, 'Титов Олег Игоревич'), isVerified: false } },
  ),
  ...YOUNG_AND_OLD.map(([id, name, days, count]) =>
    createAccount(
      {
        id,
        name,
        phone: `7999000${id}`,
        email: `${id}@example.org`,
        register_date: `${addDays(today(), -days)}T11:20:00+03:00`,
      },
      { contracts: () => makeContracts(count, id * 100, 20_200, { days }), stage: 41 },
    ),
  ),
  ...REWARDED.map(([id, name, offer]) =>
    createAccount(
      { id, name, phone: `7999000${id}`, email: `${id}@example.org` },
      {
        stage: 41,
        autoinvest: makeAutoinvest('balanced'),
        features: ['cashback--autoscroll'],
        rewards: makeRewards({ offer }),
      },
    ),
  ),
  ...NEWCOMERS.map(([id, name, stage, director]) =>
    createAccount(
      { id, name, phone: `7999000${id}`, email: `${id}@example.org` },
      {
        money: { free: 0, safe: 0 },
        credentials: NO_BANK_DETAILS,
        stage,
        features: ['cashback--qualification-wizard-banner'],
        // What that banner promises for the proof of a qualification.
        rewards: makeRewards({ offer: { extra_condition_available: true } }),
        ...(director && { identification: identify(stage, director, COMPANY) }),
      },
    ),
  ),
];

/** Investors who joined so many days ago, with the number of their contracts. */
const YOUNG_AND_OLD: readonly (readonly [number, string, number, number])[] = [
  [8020, 'Котова Алина Денисовна', 20, 12],
  [8100, 'Гусев Пётр Максимович', 100, 30],
  [8500, 'Волкова Елена Борисовна', 5 * 365, 150],
];

const firstTopUpBonus = (first_payment_bonus_type: string, days: number) => ({
  first_payment_boost: true,
  first_payment_bonus_type,
  first_payment_boost_expiration_date: addDays(today(), days),
});

/** Investors to whom the month's cashback is offered in another way than to most. */
const REWARDED: readonly (readonly [number, string, Rewards['offer']])[] = [
  [7010, 'Егорова Анна Павловна', firstTopUpBonus('new-investor', 12)],
  [7020, 'Фролов Денис Ильич', firstTopUpBonus('referral-partner', 3)],
  [7030, 'Жукова Ирина Львовна', firstTopUpBonus('referral-friend', 1)],
  [7040, 'Сомов Андрей Юрьевич', firstTopUpBonus('blogger', 25)],
  [
    7050,
    'Крылова Софья Романовна',
    {
      base_interest_rate: 0.02,
      old: { base_interest_rate: 0.01, base_term: 1 },
      extra_condition_available: true,
      boost_available: true,
    },
  ],
  [7060, 'Панин Глеб Олегович', { disabled: true }],
];

/** Investors who are still being identified, with their stage and, for a firm, its director. */
const NEWCOMERS: readonly (readonly [number, string, number, string?])[] = [
  [5000, 'Зайцев Илья Романович', 0],
  [5021, 'Кузнецова Дарья Олеговна', 21],
  [5031, 'Лебедев Артём Павлович', 31],
  [5041, 'Соколова Нина Ивановна', 41],
  [5121, 'ООО «Хлебный двор»', 21, 'Сорокина Анна Викторовна'],
];

/** The habits of an investor who lends a little to almost every borrower, and sells now and then. */
const KEEN = { days: 400, months: 36, parts: 12, isTrader: true };
