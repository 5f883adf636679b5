/** What the investor shares with another app. Which of these fields the phone passes on depends on its system. */
export type Shared = {
  message: string;
  title?: string;
  url?: string;
  /** The heading of Android's list of apps. */
  dialogTitle?: string;
  /** The subject, if it is shared by e-mail. */
  subject?: string;
};
