import { Platform } from 'react-native';

export type Os = 'ios' | 'android';

export const REAL_OS: Os = Platform.OS === 'android' ? 'android' : 'ios';
