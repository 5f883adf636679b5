import { createContext } from 'react';

/**
 * Lets the content of a window begin something that must outlive it, such as a form. A hidden window unmounts its
 * content and mounts it again later: it hides under another window, or with a screen that was left.
 */
export type Keeper = {
  /**
   * Begins something once per key; it ends at the latest when the window is closed. The caller must call the returned
   * function when it is unmounted, in the clean-up of a layout effect. That ends it too, unless the whole window is
   * hiding.
   */
  keep: (key: string, begin: () => () => void) => () => void;
};

export const KeeperContext = createContext<Keeper | undefined>(undefined);
