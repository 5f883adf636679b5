import { createdAt } from 'expo-updates';

/** When the running script was built; null if its update doesn't say. */
export const scriptDate = (): Date | null => createdAt;
