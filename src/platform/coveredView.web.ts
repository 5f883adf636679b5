import type { ViewProps } from 'react-native';

/** A browser keeps what it doesn't show, and lets nobody reach it by the keyboard. */
export const COVERED_VIEW: ViewProps = { style: { display: 'none' } };
