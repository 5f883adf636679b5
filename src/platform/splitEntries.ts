// One step after the other: the order of the writes is what keeps an entry whole.
import { log } from '#/log';

/** Where the system keeps short secret texts. */
export type RawEntries = {
  read: (name: string) => Promise<string | null>;
  write: (name: string, text: string) => Promise<void>;
  remove: (name: string) => Promise<void>;
};

/** iOS refuses longer values. */
const MAX_BYTES = 2048;

/** Tells an entry that lies in pieces from one that holds its own text: "pieces:a:3". */
const POINTER = /^pieces:([ab]):(\d+)$/;

/**
 * Entries of any length over a store of short ones. A long text lies in pieces, of which an entry has two sets: the new
 * text goes into the idle set, then one write points the entry to it. Whoever is killed on the way leaves the old text
 * or the new one.
 */
export function splitEntries(raw: RawEntries) {
  async function read(name: string): Promise<string | null> {
    const head = await raw.read(name);
    const [, set, count] = POINTER.exec(head ?? '') ?? [];
    if (!set) {
      return head;
    }
    const names = Array.from({ length: Number(count) }, (_, index) => pieceName(name, set, index));
    const pieces = await Promise.all(names.map(raw.read));
    if (pieces.includes(null)) {
      throw new Error(`A piece of the entry ${name} is missing`);
    }
    return pieces.join('');
  }

  async function write(name: string, text: string): Promise<void> {
    const pieces = cut(text);
    if (pieces.length === 1 && !POINTER.test(text)) {
      await raw.write(name, text);
      await tidy(name);
      return;
    }
    const set = await idleSet(name);
    for (const [index, piece] of pieces.entries()) {
      await raw.write(pieceName(name, set, index), piece);
    }
    await raw.write(name, `pieces:${set}:${pieces.length}`);
    await tidy(name, set, pieces.length);
  }

  async function remove(name: string): Promise<void> {
    await raw.remove(name);
    await removePieces(name, 'a', 0);
    await removePieces(name, 'b', 0);
  }

  async function idleSet(name: string): Promise<'a' | 'b'> {
    // What can't be read is given up, lest a kill leave a mixture. A phone still locked refuses that and loses nothing.
    const head = await raw.read(name).catch(() => raw.write(name, ''));
    return POINTER.exec(head ?? '')?.[1] === 'a' ? 'b' : 'a';
  }

  /** Removes all pieces but the ones in use. The new text stands by now, so a failure here isn't the caller's. */
  async function tidy(name: string, usedSet?: 'a' | 'b', used = 0): Promise<void> {
    try {
      await removePieces(name, 'a', usedSet === 'a' ? used : 0);
      await removePieces(name, 'b', usedSet === 'b' ? used : 0);
    } catch (error) {
      log.warning(`[secureEntries] Old pieces of ${name} are left until its next write`, error);
    }
  }

  /** Pieces are written upwards and removed downwards, so a set has no gaps, whatever a kill left of it. */
  async function removePieces(name: string, set: 'a' | 'b', from: number): Promise<void> {
    let end = from;
    while ((await raw.read(pieceName(name, set, end))) !== null) {
      end += 1;
    }
    while (end > from) {
      end -= 1;
      await raw.remove(pieceName(name, set, end));
    }
  }

  return { read, write, remove };
}

/** No entry of the app has two dots in a row in its name. */
const pieceName = (name: string, set: string, index: number) => `${name}..${set}${index}`;

/** Cuts between characters: half a surrogate pair wouldn't survive the way through UTF-8. */
function cut(text: string): string[] {
  const pieces: string[] = [];
  let start = 0;
  let end = 0;
  let bytes = 0;
  for (const character of text) {
    const size = bytesOf(character);
    if (bytes + size > MAX_BYTES) {
      pieces.push(text.slice(start, end));
      start = end;
      bytes = 0;
    }
    end += character.length;
    bytes += size;
  }
  return [...pieces, text.slice(start)];
}

function bytesOf(character: string): number {
  const code = character.codePointAt(0) ?? 0;
  return code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
}
