import { createContext } from 'react';

/**
 * Something that may hide what it draws, and bring it back: a window under another one, or of a screen that was left.
 * What must outlive the hiding is begun here, once for each key; it ends when its owner closes the window.
 */
export type Keeper = { keep: (key: string, begin: () => () => void) => void };

export const KeeperContext = createContext<Keeper | undefined>(undefined);
