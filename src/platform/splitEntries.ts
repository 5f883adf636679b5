import { log } from '#/log';

/** The phone's own store for secret texts, which takes only short ones. */
export type RawEntries = {
  read: (name: string) => Promise<string | null>;
  write: (name: string, text: string) => Promise<void>;
  remove: (name: string) => Promise<void>;
};

/** The longest value that the phone's store takes: iOS refuses longer ones. */
const MAX_BYTES = 2048;

/** Matches the value of an entry whose text is kept in pieces. "pieces:a:3" means three pieces in the set "a". */
const POINTER = /^pieces:([ab]):(\d+)$/;

/**
 * Keeps texts of any length in a store for short ones, cut into pieces. Each entry has two sets of pieces: a new text
 * goes into the unused set, and one last write makes it the entry's text. So the old or the new text is whole, even if
 * the app is killed at any moment.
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
    // An unreadable entry is emptied first, because it may point to the set that is about to be written. While the
    // phone is locked, this write fails too, so nothing is lost.
    const head = await raw.read(name).catch(() => raw.write(name, ''));
    return POINTER.exec(head ?? '')?.[1] === 'a' ? 'b' : 'a';
  }

  /** Removes the pieces that are no longer in use. The new text is already stored, so a failure here is only logged. */
  async function tidy(name: string, usedSet?: 'a' | 'b', used = 0): Promise<void> {
    try {
      await removePieces(name, 'a', usedSet === 'a' ? used : 0);
      await removePieces(name, 'b', usedSet === 'b' ? used : 0);
    } catch (error) {
      log.warning(`[secureEntries] Old pieces of ${name} are left until its next write`, error);
    }
  }

  /**
   * Removes a set's pieces from an index on. The last piece goes first, so that a set never has gaps, even after a
   * kill: the pieces are found by counting up to the first missing one.
   */
  async function removePieces(name: string, set: 'a' | 'b', from: number): Promise<void> {
    let end = from;
    while (await hasPiece(pieceName(name, set, end))) {
      end += 1;
    }
    while (end > from) {
      end -= 1;
      await raw.remove(pieceName(name, set, end));
    }
  }

  async function hasPiece(piece: string): Promise<boolean> {
    try {
      return (await raw.read(piece)) !== null;
    } catch {
      // A piece that can't be read is emptied, as in `idleSet`. If even that can't be read, there would be no end.
      await raw.write(piece, '');
      return (await raw.read(piece)) !== null;
    }
  }

  return { read, write, remove };
}

/** The two dots keep the names of pieces apart from those of entries, which never have two dots in a row. */
const pieceName = (name: string, set: string, index: number) => `${name}..${set}${index}`;

/** Cuts a text into pieces, but never inside a character, because half of an emoji would be lost in UTF-8. */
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
