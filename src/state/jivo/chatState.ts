import { log } from '#/log';
import { buildSecureStoreKey, deleteEntry, readEntry, writeEntry } from '#/platform/secureEntries';
import { equals } from '#/utils/equals';

import { getAccountId, getAccountInfo, infoHandler } from '../account';
import {
  call,
  fetchAndSelectHandler,
  put,
  select,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

export const PREFIX = 'jivo-state';

/**
 * What the chat page has stored, by the names of its entries. The chat service finds an investor's conversation by it,
 * so it is kept for each account and given back to the page when that opens again.
 */
export type JivoWidgetState = Readonly<Record<string, unknown>>;

/** What the names of the widget's entries begin with. */
export const WIDGET_ENTRY = 'jv_store_';

/** The widget needs a few short entries. Phones keep them in their store for secrets, which isn't made for more. */
const MOST_ENTRIES = 30;
const LONGEST_ENTRY = 20_000;

const isShort = ([name, value]: [string, unknown]) =>
  name.length + (JSON.stringify(value)?.length ?? 0) <= LONGEST_ENTRY;

/** Picks the widget's entries from what the chat page has sent, which may be anything, and of any size. */
export const pickWidgetEntries = (data: unknown): JivoWidgetState =>
  Object.fromEntries(
    Object.entries(Object(data) as object)
      .filter(([name]) => name.startsWith(WIDGET_ENTRY))
      .filter(isShort)
      .slice(0, MOST_ENTRIES),
  );

const baseKey = (accountId: number) => buildSecureStoreKey(PREFIX, accountId);
const namesKey = (accountId: number) => `${baseKey(accountId)}_keys`;
const entryKey = (accountId: number, name: string) => `${baseKey(accountId)}__${name}`;

/** Returns a stored text, or null. One that can't be read is deleted, because it would stay unreadable. */
async function safeSecureReadOrDelete(key: string): Promise<string | null> {
  try {
    return await readEntry(key);
  } catch (error) {
    log.warning(`Can not read key ${key} from Secure Store`, error);
    await deleteEntry(key).catch((failure: unknown) =>
      log.debug(`Can not delete key ${key} from secure store`, failure),
    );
    return null;
  }
}

/** Returns the value of an entry, or undefined without one. A broken entry doesn't take the others with it. */
async function readValue(key: string): Promise<unknown> {
  const text = await safeSecureReadOrDelete(key);
  try {
    return text === null ? undefined : JSON.parse(text);
  } catch {
    // The error may quote the text, by which anybody could open the conversation.
    log.warning('Can not read jivo config from SecureStore');
    return undefined;
  }
}

async function readStored(accountId: number): Promise<JivoWidgetState> {
  const names = await readValue(namesKey(accountId));
  const entries = (Array.isArray(names) ? (names as string[]) : []).map(
    async (name) => [name, await readValue(entryKey(accountId, name))] as const,
  );
  return Object.fromEntries(
    (await Promise.all(entries)).filter(([, value]) => value !== undefined),
  );
}

function* readState(): Step<{ status: string; data?: JivoWidgetState; error?: string }> {
  try {
    const account = (yield* select(getAccountInfo)) ?? (yield* fetchAndSelectHandler(infoHandler));
    const id = account?.id ?? 0;
    return { status: 'OK', data: id > 0 ? yield* call(readStored, id) : {} };
  } catch {
    // The investor has been told already that the account can't be loaded.
    return { status: 'error', error: 'The account is unknown' };
  }
}

export const jivoStateHandler = simpleApiHandler(PREFIX, 'jivo-state', readState);

export const getJivoState = jivoStateHandler.selector;

/** The last known state. After a global reset it stands in for the one that is being read again. */
const getLastState = (state: StoreState) => getJivoState(jivoStateHandler.showLast(state));

type Report = {
  state: JivoWidgetState;
  /** The account that the reporting page was made for. */
  accountId: number;
  /** Tells the openings of the chat apart. */
  opening: string;
};

/** Writes what differs from the stored state, and deletes what the page has deleted. Returns false if nothing differs. */
async function writeChanges(
  { state, accountId }: Report,
  stored: JivoWidgetState,
): Promise<boolean> {
  const names = Object.keys(state);
  const areNamesKept = equals(names, Object.keys(stored));
  const changed = names.filter((name) => !equals(state[name], stored[name]));
  const deleted = Object.keys(stored).filter((name) => !Object.hasOwn(state, name));
  // They go first. Once its name isn't stored any more, nobody would find an entry again.
  await Promise.all(deleted.map((name) => deleteEntry(entryKey(accountId, name))));
  if (!areNamesKept) {
    await writeEntry(namesKey(accountId), JSON.stringify(names));
  }
  await Promise.all(
    changed.map((name) => writeEntry(entryKey(accountId, name), JSON.stringify(state[name]))),
  );
  return !areNamesKept || changed.length > 0;
}

/** The last opening of the chat in which the phone refused to store something. */
let failedOpening: string | undefined;

function* storeReport(report: Report): Step<{ status: string; data: boolean }> {
  const stored = yield* select(getLastState);
  // The page of the last account may still run for a moment after a change of account.
  const isCurrent = (yield* select(getAccountId)) === report.accountId;
  let isChanged = false;
  if (stored && isCurrent) {
    try {
      isChanged = yield* call(writeChanges, report, stored);
    } catch (error) {
      // The page's next report tries again, a second later.
      if (failedOpening !== report.opening) {
        failedOpening = report.opening;
        log.warning('[JivoChat] The phone does not store the conversation', error);
      }
    }
  }
  return { status: 'OK', data: isChanged };
}

export const jivoStateFormHandler = simpleFormHandler(PREFIX, 'jivo-state-form', storeReport, {
  *onSuccess({ data: isChanged }): Step {
    if (isChanged) {
      yield* put(jivoStateHandler.fetchUpdate());
    }
  },
});

/** Stores what the chat page has reported, for the account that the page was made for. */
export const updateJivoState = jivoStateFormHandler.submit;
