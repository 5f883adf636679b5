import { createContext } from 'react';

/**
 * Given by a window, which may hide what it draws and bring it back: under another window, or with the screen that was
 * left. What has to outlive the hiding is begun here, once for its key, and ends when the window's owner closes it.
 */
export type Keeper = {
  keep: (key: string, begin: () => () => void) => void;
  end: (key: string) => void;
};

export const KeeperContext = createContext<Keeper | undefined>(undefined);
