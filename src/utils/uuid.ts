// Phones' engines have no `crypto`; Expo's runtime brings its own generator, and the browser's on the web.
import { uuid as generators } from 'expo-modules-core';

/** A random UUID (version 4). */
export const uuid = (): string => generators.v4();
