import { Dimensions } from 'react-native';

/** The whole screen, not the app's window: turning the phone or sharing its screen changes no size. */
const { width } = Dimensions.get('screen');

export const IS_THIN_SCREEN = width <= 380;
export const IS_SMALL_SCREEN = width <= 360;
export const IS_EXTRA_SMALL_SCREEN = width <= 320;
