import { deleteAllCopies, deleteCopy } from './pickerCache';

/** For each copy, how many still need it. */
const holders = new Map<string, number>();

/**
 * Keeps the copy of a file that a picker has just made, until the returned function is called. Pickers copy every chosen
 * file, and would leave the photo of a passport on the phone for good. So a copy is deleted with its last holder.
 */
export function keepCopy(uri: string): () => void {
  holders.set(uri, (holders.get(uri) ?? 0) + 1);
  let isHeld = true;
  return () => {
    const others = (holders.get(uri) ?? 0) - 1;
    if (!isHeld) {
      return;
    }
    isHeld = false;
    if (others > 0) {
      holders.set(uri, others);
    } else {
      holders.delete(uri);
      deleteCopy(uri);
    }
  };
}

/** As `keepCopy`, for those who don't know where a file comes from. Only the copies of pickers are ever deleted. */
export const keepIfCopy = (uri: string) => (holders.has(uri) ? keepCopy(uri) : () => {});

/**
 * Deletes the copies that nobody holds, except for `kept`. They are left over if the phone ends the app while it uses them.
 */
export const deleteLeftCopies = (kept?: string) =>
  deleteAllCopies(kept === undefined ? [...holders.keys()] : [...holders.keys(), kept]);
