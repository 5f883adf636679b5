const CATEGORIES = ['new_borrowers', 'restruct', 'news', 'account', 'periodic'] as const;

export type CategoryFlags = Record<(typeof CATEGORIES)[number], boolean>;

/** What the platform keeps about an investor besides who they are. */
export type Profile = {
  personal: { passport_number: string; birthday: string };
  /** The subjects that the investor gets e-mails about. */
  notifications: CategoryFlags;
  /** The subjects of the notifications on the investor's phones. */
  push_notifications: CategoryFlags;
  push_notifications_enabled: boolean;
};

const allCategories = () =>
  Object.fromEntries(CATEGORIES.map((name) => [name, true])) as CategoryFlags;

/** Changes the flags that a request names, and keeps the others. */
export function changeCategories(flags: CategoryFlags, named: unknown): CategoryFlags {
  const changes = Object.entries(named ?? {}).filter(
    ([name, flag]) => name in flags && typeof flag === 'boolean',
  );
  return { ...flags, ...(Object.fromEntries(changes) as Partial<CategoryFlags>) };
}

/** Makes the profile of the investor with this phone number. No two investors have the same passport. */
export const makeProfile = (phone = ''): Profile => ({
  personal: { passport_number: `45 00 ${phone.slice(-6)}`, birthday: '1984-04-12' },
  notifications: allCategories(),
  push_notifications: allCategories(),
  push_notifications_enabled: false,
});

/** A phone, and the account whose notifications go there; several accounts may share a phone. */
export type PushDevice = { account_id: number; device_token: string; device_name: string };
