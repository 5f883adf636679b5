import { createContext } from 'react';

/**
 * Given by a window, which may hide what it draws and bring it back: under another window, or with the screen that was
 * left. What has to outlive the hiding is begun here, once for its key, and ends when the window's owner closes it.
 */
export type Keeper = {
  /**
   * Whoever asks calls the returned function when it is taken off the screen, before what it draws is: unless the whole
   * window is hiding, what was begun ends.
   */
  keep: (key: string, begin: () => () => void) => () => void;
};

export const KeeperContext = createContext<Keeper | undefined>(undefined);
