import { createdAt } from 'expo-updates';

/** When the running script was made, as far as its update tells. */
export const scriptDate = (): Date | null => createdAt;
