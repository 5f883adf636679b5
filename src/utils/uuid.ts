// Expo's generator is used because the JavaScript engines of phones have no `crypto`.
import { uuid as generators } from 'expo-modules-core';

export const uuid = (): string => generators.v4();
