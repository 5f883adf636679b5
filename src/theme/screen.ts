import { Dimensions } from 'react-native';

/** The width of the whole screen and not of the app's window, which is narrower while the app shares the screen. */
const { width } = Dimensions.get('screen');

export const IS_THIN_SCREEN = width <= 380;
export const IS_SMALL_SCREEN = width <= 360;
export const IS_EXTRA_SMALL_SCREEN = width <= 320;
