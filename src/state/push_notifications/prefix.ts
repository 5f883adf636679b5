/**
 * Holds the same text that `offer.ts` exports as its `PREFIX`.
 */
export const PREFIX = 'push_notifications';
