import { hurryPauses } from '#test/clock';

import { keepEarlyEntry } from './__mocks__/expo-secure-store';
import { setOs } from './os';
import { readEntry as readFromPhone, secureEntries } from './secureEntries';
import { withSpare } from './spareEntries';
import type { RawEntries } from './splitEntries';

/** An entry with this text can't be read. */
const UNREADABLE = 'unreadable';

type Accident = 'the app is killed' | 'a write fails';

type KeychainOptions = {
  /** What an earlier run of the app has left. */
  entries?: Map<string, string>;
  accident?: Accident;
  /** The write or removal at which the accident happens, counted from 1. */
  accidentAt?: number;
};

/** A keychain that refuses the same names and lengths as that of iOS, and plays the given accident. */
function makeKeychain({
  entries = new Map(),
  accident,
  accidentAt = Infinity,
}: KeychainOptions = {}) {
  let changes = 0;
  let kill: (outcome: 'killed') => void;
  const death = new Promise<'killed'>((resolve) => {
    kill = resolve;
  });
  const change = async (apply: () => void) => {
    changes += 1;
    if (accident === 'the app is killed' && changes >= accidentAt) {
      kill('killed');
      await new Promise(() => {});
    }
    if (accident === 'a write fails' && changes === accidentAt) {
      throw new Error('The keychain is busy');
    }
    apply();
  };
  const write = (name: string, text: string) => {
    const bytes = Buffer.from(text);
    if (bytes.length > 2048 || !/^[\w.-]+$/.test(name)) {
      throw new Error('The keychain refuses this');
    }
    entries.set(name, bytes.toString());
  };
  const raw: RawEntries = {
    read: async (name) => {
      const text = entries.get(name) ?? null;
      if (text === UNREADABLE) {
        throw new Error('The key is lost');
      }
      return text;
    },
    write: (name, text) => change(() => write(name, text)),
    remove: (name) => change(() => entries.delete(name)),
  };
  return { raw, entries, death, countChanges: () => changes };
}

const NAME = 'tq/вход 7.a-b_c';
const NAME_IN_KEYCHAIN = 'tq______7.a-b_c';
const LONG_TEXT = 'Заём № 7 '.repeat(400);
const LONGER_TEXT = 'Выплата 😀 '.repeat(900);

/** Writes the entry, or deletes it for null. */
const store = (
  { writeEntry, deleteEntry }: ReturnType<typeof secureEntries>,
  text: string | null,
) => (text === null ? deleteEntry(NAME) : writeEntry(NAME, text));

let endHurry: () => void;
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation();
  endHurry = hurryPauses();
});
afterEach(() => endHurry());

it.each<[string, string]>([
  ['an empty text', ''],
  ['two-byte letters up to the limit', 'я'.repeat(1024)],
  ['a letter across the limit', `a${'я'.repeat(3000)}`],
  ['emoji across the limit', `abc${'😀'.repeat(2000)}`],
  ['a text that looks like a reference to pieces', 'pieces:a:3'],
])('keeps %s', async (_name, text) => {
  const entries = secureEntries(makeKeychain().raw);
  await entries.writeEntry(NAME, text);
  expect(await entries.readEntry(NAME)).toBe(text);
});

it.each([
  ["that the keychain can't read", UNREADABLE],
  ['whose pieces are gone', 'pieces:a:2'],
])('refuses to read an entry %s, but can write it again', async (_name, damaged) => {
  const { raw } = makeKeychain({ entries: new Map([[NAME_IN_KEYCHAIN, damaged]]) });
  const { readEntry, writeEntry } = secureEntries(raw);
  await expect(readEntry(NAME)).rejects.toThrow(/key is lost|is missing/);
  await writeEntry(NAME, LONG_TEXT);
  expect(await readEntry(NAME)).toBe(LONG_TEXT);
});

it('takes no moment in which the keychain fails for an empty entry', async () => {
  const { raw } = makeKeychain();
  await secureEntries(raw).writeEntry(NAME, LONG_TEXT);
  const failed = new Map<string, number>();
  const read: typeof raw.read = async (name) => {
    const failures = failed.get(name) ?? 0;
    failed.set(name, failures + 1);
    return failures < 2 ? Promise.reject(new Error('The keychain is busy')) : raw.read(name);
  };
  expect(await secureEntries({ ...raw, read }).readEntry(NAME)).toBe(LONG_TEXT);
});

it.each([
  ['a write', 'short', [[NAME_IN_KEYCHAIN, 'short']]],
  ['a removal', null, []],
])("leaves no piece behind that can't be read after %s", async (_name, text, left) => {
  const { raw, entries } = makeKeychain();
  await store(secureEntries(raw), LONG_TEXT);
  entries.forEach((_text, name) => entries.set(name, UNREADABLE));
  await store(secureEntries(raw), text);
  expect([...entries]).toEqual(left);
});

it('ends a write although the keychain gives nothing back', async () => {
  const { raw, entries } = makeKeychain();
  const read = () => Promise.reject(new Error('The key is lost'));
  await secureEntries({ ...raw, read }).writeEntry(NAME, 'short');
  expect(entries.get(NAME_IN_KEYCHAIN)).toBe('short');
});

it('keeps the old text if the phone is locked during a write', async () => {
  const { raw } = makeKeychain();
  const { readEntry, writeEntry } = secureEntries(raw);
  await writeEntry(NAME, LONG_TEXT);
  const refuse = () => Promise.reject(new Error('The phone is locked'));
  const whileLocked = secureEntries({ ...raw, read: refuse, write: refuse });
  await expect(whileLocked.writeEntry(NAME, LONGER_TEXT)).rejects.toThrow('The phone is locked');
  expect(await readEntry(NAME)).toBe(LONG_TEXT);
});

describe.each<Accident>(['the app is killed', 'a write fails'])(
  'if %s at any moment',
  (accident) => {
    it.each<[string, string | null, string | null]>([
      ['a first long text', null, LONG_TEXT],
      ['a long text after a short one', 'short', LONG_TEXT],
      ['a longer text', LONG_TEXT, LONGER_TEXT],
      ['a shorter text', LONGER_TEXT, LONG_TEXT],
      ['a short text after a long one', LONG_TEXT, 'short'],
      ['no text after a long one', LONG_TEXT, null],
    ])('the old or the new text is whole: %s', async (_name, oldText, newText) => {
      const { entries, raw } = makeKeychain();
      let hasHappened = true;
      for (let accidentAt = 1; hasHappened; accidentAt += 1) {
        await store(secureEntries(raw), oldText);
        const faulty = makeKeychain({ entries, accident, accidentAt });
        const outcome = await Promise.race([
          store(secureEntries(faulty.raw), newText).then(
            () => 'done',
            () => 'failed',
          ),
          faulty.death,
        ]);
        hasHappened = faulty.countChanges() >= accidentAt;

        const left = await secureEntries(raw).readEntry(NAME);
        expect(outcome === 'done' ? [newText] : [oldText, newText]).toContain(left);

        // The next write removes whatever the accident has left behind.
        await store(secureEntries(raw), 'next');
        expect([...entries]).toEqual([[NAME_IN_KEYCHAIN, 'next']]);
      }
    });
  },
);

/** Two stores in one keychain. The key of the usual one may refuse to work. */
function openBoth({ read, write, remove }: RawEntries, isRefused = false) {
  const refuse = () => Promise.reject(new Error('Keystore operation failed'));
  const usual: RawEntries = {
    read: async (name) => (isRefused && (await read(name)) !== null ? refuse() : read(name)),
    write: isRefused ? refuse : write,
    remove,
  };
  const spare: RawEntries = {
    read: (name) => read(`spare-${name}`),
    write: (name, text) => write(`spare-${name}`, text),
    remove: (name) => remove(`spare-${name}`),
  };
  return secureEntries(withSpare(usual, spare));
}

it.each<Accident>(['the app is killed', 'a write fails'])(
  'no older text comes back from the spare store or the usual one if %s at any moment',
  async (accident) => {
    const steps = [
      { text: 'first' },
      { text: 'second', isRefused: true },
      { text: 'third', isRefused: true },
      { text: 'fourth' },
      { text: 'fifth', isRefused: true },
      { text: null, isRefused: true },
      { text: 'sixth' },
      { text: null },
    ];
    let hasHappened = true;
    for (let accidentAt = 1; hasHappened; accidentAt += 1) {
      const faulty = makeKeychain({ accident, accidentAt });
      const { entries } = faulty;
      let keychain = faulty;
      let before: string | null = null;
      for (const { text, isRefused } of steps) {
        const outcome = await Promise.race([
          store(openBoth(keychain.raw, isRefused), text).then(
            () => 'done',
            () => 'failed',
          ),
          keychain.death,
        ]);
        if (outcome === 'killed') {
          keychain = makeKeychain({ entries });
        }
        // The usual key works again, so that whatever is left of an older text can be read.
        const left = await openBoth(makeKeychain({ entries }).raw).readEntry(NAME);
        expect(outcome === 'done' ? [text] : [before, text]).toContain(left);
        before = left;
      }
      hasHappened = faulty.countChanges() >= accidentAt;
    }
  },
);

it('finds what an early version of the app has stored on Android', async () => {
  setOs('android');
  keepEarlyEntry(NAME_IN_KEYCHAIN, 'early');
  expect(await readFromPhone(NAME)).toBe('early');
  setOs(undefined);
});

it('serves the calls for an entry in their order, also after a slow write and a failed one', async () => {
  const { raw } = makeKeychain({ accident: 'a write fails', accidentAt: 2 });
  let delay = 20;
  const write: typeof raw.write = async (name, text) => {
    await new Promise((resolve) => setTimeout(resolve, delay));
    delay = 0;
    await raw.write(name, text);
  };
  const { readEntry, writeEntry } = secureEntries({ ...raw, write });
  const answers = await Promise.allSettled([
    writeEntry(NAME, 'slow'),
    writeEntry(NAME, 'failed'),
    readEntry(NAME),
    writeEntry(NAME, 'last'),
    readEntry(NAME),
  ]);
  expect(
    answers.map((answer) => (answer.status === 'fulfilled' ? answer.value : 'refused')),
  ).toEqual([undefined, 'refused', 'slow', undefined, 'last']);
});
