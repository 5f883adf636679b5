// One step after the other: each round goes on with what the one before has left.
import { secureEntries } from './secureEntries';
import type { RawEntries } from './splitEntries';

const UNREADABLE = 'unreadable';

type Fault = 'killed' | 'failing';

/** A keychain that refuses what iOS refuses. The app dies at a given change, or that change fails. */
function keychain(kept = new Map<string, string>(), fault?: Fault, faultAt = Infinity) {
  let changes = 0;
  let die: (how: 'killed') => void;
  const death = new Promise<'killed'>((resolve) => {
    die = resolve;
  });
  const change = async (act: () => void) => {
    changes += 1;
    if (fault === 'killed' && changes >= faultAt) {
      die('killed');
      await new Promise(() => {});
    }
    if (fault === 'failing' && changes === faultAt) {
      throw new Error('The keychain is busy');
    }
    act();
  };
  const write = (name: string, text: string) => {
    const bytes = Buffer.from(text);
    if (bytes.length > 2048 || !/^[\w.-]+$/.test(name)) {
      throw new Error('The keychain refuses this');
    }
    kept.set(name, bytes.toString());
  };
  const raw: RawEntries = {
    read: async (name) => {
      const text = kept.get(name) ?? null;
      if (text === UNREADABLE) {
        throw new Error('The key is lost');
      }
      return text;
    },
    write: (name, text) => change(() => write(name, text)),
    remove: (name) => change(() => kept.delete(name)),
  };
  return { raw, kept, death, changes: () => changes };
}

const NAME = 'tq/вход 7.a-b_c';
const STORAGE_NAME = 'tq______7.a-b_c';
const LONG = 'Заём № 7 '.repeat(400);
const LONGER = 'Выплата 😀 '.repeat(900);

const set = (entries: ReturnType<typeof secureEntries>, text: string | null) =>
  text === null ? entries.deleteEntry(NAME) : entries.writeEntry(NAME, text);

const refuse = () => Promise.reject(new Error('The phone is locked'));

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

it.each<[string, string]>([
  ['an empty text', ''],
  ['two-byte letters up to the limit', 'я'.repeat(1024)],
  ['a letter across the limit', `a${'я'.repeat(3000)}`],
  ['emoji across the limit', `abc${'😀'.repeat(2000)}`],
  ['a text that looks like a reference to pieces', 'pieces:a:3'],
])('keeps %s', async (_, text) => {
  const entries = secureEntries(keychain().raw);
  await entries.writeEntry(NAME, text);
  expect(await entries.readEntry(NAME)).toBe(text);
});

it.each([UNREADABLE, 'pieces:a:2'])(
  'refuses to read a damaged entry (%s), and writes it anew',
  async (left) => {
    const { readEntry, writeEntry } = secureEntries(keychain(new Map([[STORAGE_NAME, left]])).raw);
    await expect(readEntry(NAME)).rejects.toThrow(/key is lost|is missing/);
    await writeEntry(NAME, LONG);
    expect(await readEntry(NAME)).toBe(LONG);
  },
);

it('loses nothing to a write while the phone is locked', async () => {
  const { raw } = keychain();
  const { readEntry, writeEntry } = secureEntries(raw);
  await writeEntry(NAME, LONG);
  const locked = secureEntries({ ...raw, read: refuse, write: refuse });
  await expect(locked.writeEntry(NAME, LONGER)).rejects.toThrow('The phone is locked');
  expect(await readEntry(NAME)).toBe(LONG);
});

describe.each<Fault>(['killed', 'failing'])('%s at any moment', (fault) => {
  it.each<[string, string | null, string | null]>([
    ['a first long text', null, LONG],
    ['a long text after a short one', 'short', LONG],
    ['a longer text', LONG, LONGER],
    ['a shorter text', LONGER, LONG],
    ['a short text after a long one', LONG, 'short'],
    ['no text after a long one', LONG, null],
  ])('leaves the old text whole or the new one: %s', async (_, before, after) => {
    const { kept, raw } = keychain();
    for (let faultAt = 1, reached = true; reached; faultAt += 1) {
      await set(secureEntries(raw), before);
      const faulty = keychain(kept, fault, faultAt);
      const outcome = await Promise.race([
        set(secureEntries(faulty.raw), after).then(
          () => 'done',
          () => 'failed',
        ),
        faulty.death,
      ]);
      reached = faulty.changes() >= faultAt;

      const left = await secureEntries(raw).readEntry(NAME);
      expect(outcome === 'done' ? [after] : [before, after]).toContain(left);
      await set(secureEntries(raw), 'next');
      expect([...kept]).toEqual([[STORAGE_NAME, 'next']]);
    }
  });
});

it('does what is asked of an entry in the order asked, past a slow write and a failed one', async () => {
  const { raw } = keychain(undefined, 'failing', 2);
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
