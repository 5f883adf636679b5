import { log } from '#/log';

import type { RawEntries } from './splitEntries';

/**
 * Keeps what the usual store refuses in a spare one. An entry's copy in the spare store, if there is one, is always the
 * valid one. So an older text never comes back, even if the app is killed or a removal fails at any moment.
 */
export function withSpare(usual: RawEntries, spare: RawEntries): RawEntries {
  const isSpare = (name: string) =>
    spare.read(name).then(
      (text) => text !== null,
      () => true,
    );

  async function writeSpare(name: string, text: string) {
    await spare.write(name, text);
    // On a full disk, Android reports failed removals, but not failed writes. Nobody could choose a PIN any more if this
    // counted as a failure.
    await usual.remove(name).catch((error: unknown) => {
      log.warning(`[spareEntries] An old copy of ${name} is left until its next write`, error);
    });
  }

  return {
    read: async (name) => (await spare.read(name)) ?? usual.read(name),
    async write(name, text) {
      try {
        await usual.write(name, text);
        if (await isSpare(name)) {
          await spare.remove(name);
        }
      } catch (error) {
        log.warning(`[spareEntries] ${name} goes into the spare store`, error);
        await writeSpare(name, text);
      }
    },
    async remove(name) {
      await usual.remove(name);
      await spare.remove(name);
    },
  };
}
