import { persistedHandler } from '../framework';

export type SharedSettings = {
  theme?: 'system' | 'light' | 'dark';
  /** What each account chose for itself on this phone, by the account's id. */
  personal?: Readonly<Record<string, Readonly<Record<string, unknown>>>>;
};

export const sharedSettingsHandler = persistedHandler<SharedSettings>(
  'account',
  'shared_settings',
  'shared_settings',
);
