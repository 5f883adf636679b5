/** What is handed to another app; which parts of it the phone passes on depends on its system. */
export type Shared = {
  message: string;
  title?: string;
  url?: string;
  /** Heads the choice of apps. */
  dialogTitle?: string;
  /** Of an e-mail. */
  subject?: string;
};
