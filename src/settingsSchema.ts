/** The stores that the app is published in, as the platform calls them. */
export enum AppVersionPlatform {
  IOS = 'ios',
  GooglePlay = 'android',
  Gallery = 'gallery',
}

/** The settings that a build gets from outside: addresses, keys and ids. The source code itself holds none of them. */
export type Settings = {
  environment: 'production' | 'stage';
  /** Origin of the platform's web host, without a slash at its end. */
  platformAddress: string;
  /** Origins of the platform's further own hosts, such as a staging one: they too may be given the access token. */
  otherPlatformAddresses: readonly string[];
  /** Shared key of the request-integrity password. */
  integrityKey: string;
  /** Tells the platform which client made the request-integrity password. */
  integrityClientType: string;
  /** What stands before the user name in a link to a person on Telegram. */
  telegramAddress: string;
  /** WhatsApp's address for opening a chat. The phone number is added as its query. */
  whatsAppAddress: string;
  /** The app's widget at the outside chat service. */
  jivoWidgetId: string;
  /** Origin from which the chat service hands out its widget, without a slash at its end. */
  jivoAddress: string;
  /** How investors reach the support, written as the screen shows it. */
  supportPhone: string;
  supportEmail: string;
  /** Origin of the outside service that suggests companies and banks, without a slash at its end. */
  suggestionsAddress: string;
  /** The key that is sent with every request to the service for suggestions. */
  suggestionsKey: string;
  /** The running version, such as "2.4.7"; the build's config takes it from package.json. */
  appVersion: string;
  /** The revision of the sources that the build was made of. */
  gitHash: string;
  /** The store that the build is for; empty for the usual store of the phone's system. */
  market: AppVersionPlatform | '';
  /** The app's page in the store of Android phones; empty without one. */
  playStoreUrl: string;
  /** The app's page in the store of iPhones; empty without one. */
  appStoreUrl: string;
  /** Where the build gets newer scripts from; empty without such a service. */
  updatesAddress: string;
  /** The id of the one account that is never asked for a PIN. */
  pinSkipAccountId: number;
  /** The ids of the accounts that see the tools for testers in every build. */
  adminIds: readonly number[];
  /** The path, from the project's folder, of the certificate that newer scripts must be signed with. */
  updatesCertificate: string;
  /** The project for which the push service gives this app's phones their tokens; empty without push notifications. */
  pushProjectId: string;
  /** The app's counter in the web analytics; empty without them. */
  analyticsCounterId: string;
  /** The address of the script by which a page reports to the web analytics. */
  analyticsScriptAddress: string;
  /** The address of the picture by which the web analytics count a page that runs no scripts. */
  analyticsImageAddress: string;
  /** Where crash reports go, with the public key to it; empty for none. */
  crashReportsDsn: string;
  /** Whom investors transfer money to: the platform's operator, as its legal name says. */
  payeeName: string;
  payeeInn: string;
  /** The name of the operator's bank, which has the next three, too. */
  payeeBank: string;
  payeeBik: string;
  payeeCity: string;
  payeeBankAccount: string;
  /** The banks that take no commission for a transfer to the operator, with commas between them. */
  freeTransferBanks: string;
  /** The name of a bank that can repeat a top-up by itself, in the prepositional case. */
  autoTopUpBank: string;
  /** The one bank to whose accounts no money can be withdrawn, in the prepositional case. */
  refusedBank: string;
  /** The page that lists the banks of the faster-payments system. */
  sbpParticipantsAddress: string;
  /** Where the draw of the lottery is broadcast; empty without a broadcast. */
  lotteryBroadcastUrl: string;
};

export type RawSettings = Readonly<Record<string, string | undefined>>;

export class SettingsError extends Error {
  override name = 'SettingsError';
}

type Field<T> = {
  /** The setting's name in the environment. */
  variable: string;
  /** What a good value is, as the end of the sentence "X must be …". */
  expected: string;
  /** Turns the text into the setting's value, or into `undefined` if the text is malformed. */
  read: (text: string) => T | undefined;
  /** The value if the setting is missing. Without it, the setting is required. */
  whenMissing?: T;
};

const matching = (pattern: RegExp) => (text: string) => (pattern.test(text) ? text : undefined);

const webPage = (variable: string): Field<string> => ({
  variable,
  expected: 'an HTTPS address',
  read: matching(/^https:\/\/[a-z0-9.-]+\/[\w./?=&%-]+$/i),
  whenMissing: '',
});

/**
 * The address of an outside service's file. The file may also be on this machine, where a stand-in of the service runs.
 */
const serviceFile = (variable: string): Field<string> => ({
  variable,
  expected: 'an HTTPS address with a path',
  read: (text) => {
    const [, origin = '', path = ''] = /^(https?:\/\/[^/]+)(\/[\w./?=&%-]+)$/i.exec(text) ?? [];
    const host = readOrigin(origin);
    return host && host + path;
  },
  whenMissing: '',
});

/** A text that investors read. */
const wording = (variable: string): Field<string> => ({
  variable,
  expected: 'a text on one line',
  read: matching(/^[^\r\n]+$/),
});

/** A number of the operator or its bank. One digit too few or too many would send the investors' money astray. */
const digits = (variable: string, count: number): Field<string> => ({
  variable,
  expected: `${count} digits`,
  read: matching(new RegExp(`^\\d{${count}}$`)),
});

const isPlatform = (text: string): text is AppVersionPlatform =>
  Object.values<string>(AppVersionPlatform).includes(text);

const FIELDS: { readonly [Key in keyof Settings]: Field<Settings[Key]> } = {
  environment: {
    variable: 'APP_ENVIRONMENT',
    expected: '"production" or "stage"',
    read: (text) => (text === 'production' || text === 'stage' ? text : undefined),
  },
  platformAddress: {
    variable: 'PLATFORM_ADDRESS',
    expected: 'an HTTPS address without a path (plain HTTP only for this machine itself)',
    read: readOrigin,
  },
  otherPlatformAddresses: {
    variable: 'PLATFORM_OTHER_ADDRESSES',
    expected: 'a list of addresses like PLATFORM_ADDRESS with commas between them',
    read: readOrigins,
    whenMissing: [],
  },
  integrityKey: {
    variable: 'INTEGRITY_KEY',
    expected: 'a base32 text of 32 characters',
    read: matching(/^[A-Z2-7]{32}$/),
  },
  integrityClientType: {
    variable: 'INTEGRITY_CLIENT_TYPE',
    expected: '32 hexadecimal digits',
    read: matching(/^[0-9a-f]{32}$/i),
  },
  telegramAddress: {
    variable: 'TELEGRAM_ADDRESS',
    expected: 'an HTTPS address that ends in "/"',
    read: matching(/^https:\/\/[a-z0-9.-]+\/([\w-]+\/)*$/i),
  },
  whatsAppAddress: {
    variable: 'WHATSAPP_ADDRESS',
    expected: 'an HTTPS address that ends in "/send"',
    read: matching(/^https:\/\/[a-z0-9.-]+\/([\w-]+\/)*send$/i),
  },
  jivoWidgetId: {
    variable: 'JIVO_WIDGET_ID',
    expected: 'ten letters and digits',
    read: matching(/^[a-z0-9]{10}$/i),
  },
  jivoAddress: {
    variable: 'JIVO_ADDRESS',
    expected: 'an address like PLATFORM_ADDRESS',
    read: readOrigin,
  },
  supportPhone: {
    variable: 'SUPPORT_PHONE',
    expected: 'a phone number such as "8 (800) 000-00-00"',
    read: matching(/^\+?\d[\d() -]+\d$/),
  },
  supportEmail: {
    variable: 'SUPPORT_EMAIL',
    expected: 'an e-mail address',
    read: matching(/^[\w.+-]+@[\w-]+(\.[\w-]+)+$/),
  },
  suggestionsAddress: {
    variable: 'SUGGESTIONS_ADDRESS',
    expected: 'an address like PLATFORM_ADDRESS',
    read: readOrigin,
  },
  suggestionsKey: {
    variable: 'SUGGESTIONS_KEY',
    expected: '40 hexadecimal digits in lower case',
    read: matching(/^[0-9a-f]{40}$/),
  },
  appVersion: {
    variable: 'APP_VERSION',
    expected: 'a version such as "2.4.7"',
    read: matching(/^\d[\w.+-]*$/),
    whenMissing: '',
  },
  gitHash: {
    variable: 'GIT_HASH',
    expected: 'hexadecimal digits',
    read: matching(/^[0-9a-f]+$/i),
    whenMissing: '',
  },
  market: {
    variable: 'MARKET',
    expected: '"ios", "android" or "gallery"',
    read: (text) => (isPlatform(text) ? text : undefined),
    whenMissing: '',
  },
  playStoreUrl: webPage('PLAY_STORE_URL'),
  appStoreUrl: webPage('APP_STORE_URL'),
  updatesAddress: webPage('UPDATES_ADDRESS'),
  pinSkipAccountId: {
    variable: 'PIN_SKIP_ACCOUNT_ID',
    expected: 'a whole number',
    read: (text) => (/^\d{1,15}$/.test(text) ? Number(text) : undefined),
    whenMissing: 7603,
  },
  adminIds: {
    variable: 'ADMIN_IDS',
    expected: 'whole numbers with commas between them',
    read: (text) =>
      /^\d{1,15}(\s*,\s*\d{1,15})*$/.test(text) ? text.split(',').map(Number) : undefined,
    whenMissing: [],
  },
  updatesCertificate: {
    variable: 'UPDATES_CERTIFICATE',
    expected: "a file's path from the project's folder",
    read: matching(/^[^/]/),
    whenMissing: '',
  },
  pushProjectId: {
    variable: 'PUSH_PROJECT_ID',
    expected: 'a UUID',
    read: matching(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i),
    whenMissing: '',
  },
  analyticsCounterId: {
    variable: 'ANALYTICS_COUNTER_ID',
    expected: 'a number of 8 digits',
    read: matching(/^\d{8}$/),
    whenMissing: '',
  },
  analyticsScriptAddress: serviceFile('ANALYTICS_SCRIPT_ADDRESS'),
  analyticsImageAddress: serviceFile('ANALYTICS_IMAGE_ADDRESS'),
  crashReportsDsn: {
    variable: 'CRASH_REPORTS_DSN',
    expected: 'an address such as "https://0123456789abcdef0123456789abcdef@reports.example/10"',
    read: (text) => {
      const [, scheme = '', host = ''] =
        /^(https?:\/\/)[0-9a-f]{32}@([^/@]+)\/\d+$/i.exec(text) ?? [];
      return readOrigin(scheme + host) && text;
    },
    whenMissing: '',
  },
  payeeName: wording('PAYEE_NAME'),
  payeeInn: digits('PAYEE_INN', 10),
  payeeBank: wording('PAYEE_BANK'),
  payeeBik: digits('PAYEE_BIK', 9),
  payeeCity: wording('PAYEE_CITY'),
  payeeBankAccount: digits('PAYEE_BANK_ACCOUNT', 20),
  freeTransferBanks: wording('FREE_TRANSFER_BANKS'),
  autoTopUpBank: wording('AUTO_TOP_UP_BANK'),
  refusedBank: wording('REFUSED_BANK'),
  sbpParticipantsAddress: {
    variable: 'SBP_PARTICIPANTS_ADDRESS',
    expected: 'an HTTPS address that ends in "/participants/"',
    read: matching(/^https:\/\/[a-z0-9.-]+\/participants\/$/i),
  },
  lotteryBroadcastUrl: webPage('LOTTERY_BROADCAST_URL'),
};

export const SETTING_VARIABLES = Object.values(FIELDS).map((field) => field.variable);

/** Throws a `SettingsError` whose one sentence names the first setting that is missing or malformed. */
export function readSettings(raw: RawSettings): Settings {
  const entries = Object.entries(FIELDS).map(([key, field]) => [key, readField(field, raw)]);
  return Object.fromEntries(entries) as Settings;
}

function readField(field: Field<unknown>, raw: RawSettings): unknown {
  const { variable, expected, read, whenMissing } = field;
  const text = raw[variable]?.trim();
  if (!text) {
    if (whenMissing !== undefined) {
      return whenMissing;
    }
    throw new SettingsError(`The setting ${variable} is missing: it must be ${expected}.`);
  }
  const value = read(text);
  if (value === undefined) {
    // The value itself may be a secret that slipped into the wrong line, so it isn't repeated.
    throw new SettingsError(`The setting ${variable} is malformed: it must be ${expected}.`);
  }
  return value;
}

const LOOPBACK_HOSTS = /^(localhost|127(\.\d{1,3}){3}|\[::1\])$/;

function readOrigin(text: string): string | undefined {
  // Phones' own URL class is too lenient to rely on, hence the pattern.
  const parts = /^(https?):\/\/(\[[0-9a-f:]+\]|[a-z0-9.-]+)(:\d{1,5})?\/?$/i.exec(text);
  const [, scheme = '', host = '', port = ''] = parts ?? [];
  if (!host || (scheme.toLowerCase() !== 'https' && !LOOPBACK_HOSTS.test(host.toLowerCase()))) {
    return undefined;
  }
  return `${scheme}://${host}${port}`.toLowerCase();
}

function readOrigins(text: string): string[] | undefined {
  const origins = text.split(',').map((part) => readOrigin(part.trim()));
  return origins.every((origin) => origin !== undefined) ? origins : undefined;
}
