export const FONT_FAMILY = 'SFProDisplay';
export const FONT_FAMILY_LIGHT = 'SFProDisplay-Light';
export const FONT_FAMILY_REGULAR = 'SFProDisplay-Regular';
export const FONT_FAMILY_MEDIUM = 'SFProDisplay-Medium';
export const FONT_FAMILY_SEMIBOLD = 'SFProDisplay-Semibold';
export const FONT_FAMILY_BOLD = 'SFProDisplay-Bold';
export const FONT_FAMILY_BLACK = 'SFProDisplay-Black';

/**
 * The font's files. The design's own font needs a licence, so Inter is used in its place. Whoever holds the licence
 * puts the files of that font here. Weights that no screen has are missing, because each file adds 340 KB to the app.
 */
export const FONT_FACES = {
  [FONT_FAMILY_LIGHT]: require('@expo-google-fonts/inter/300Light/Inter_300Light.ttf'),
  [FONT_FAMILY_REGULAR]: require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'),
  [FONT_FAMILY_MEDIUM]: require('@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf'),
  [FONT_FAMILY_SEMIBOLD]: require('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf'),
  [FONT_FAMILY_BOLD]: require('@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf'),
  [FONT_FAMILY_BLACK]: require('@expo-google-fonts/inter/900Black/Inter_900Black.ttf'),
} satisfies Record<`${typeof FONT_FAMILY}-${string}`, number>;

export type FontFace = keyof typeof FONT_FACES;

const FACE_NAMES = {
  '300': 'Light',
  '400': 'Regular',
  '500': 'Medium',
  '600': 'Semibold',
  '700': 'Bold',
  '900': 'Black',
} as const;

export type FontWeight = keyof typeof FACE_NAMES;

/** The file alone determines the weight. With a `fontWeight` beside it, a bold file would be made bolder still. */
const buildFontStyle = (family: typeof FONT_FAMILY, weight: FontWeight) => ({
  fontFamily: `${family}-${FACE_NAMES[weight]}` satisfies FontFace,
});

export const buildDefaultFontStyle = (weight: FontWeight = '500') =>
  buildFontStyle(FONT_FAMILY, weight);
