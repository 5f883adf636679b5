/**
 * The font faces by the names that text styles use. The design's own family needs a licence, so Inter stands in for it;
 * who holds the licence puts the files of that family here.
 */
export const FONT_FACES = {
  'SFProDisplay-Thin': require('@expo-google-fonts/inter/100Thin/Inter_100Thin.ttf'),
  'SFProDisplay-Ultralight': require('@expo-google-fonts/inter/200ExtraLight/Inter_200ExtraLight.ttf'),
  'SFProDisplay-Light': require('@expo-google-fonts/inter/300Light/Inter_300Light.ttf'),
  'SFProDisplay-Regular': require('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'),
  'SFProDisplay-Medium': require('@expo-google-fonts/inter/500Medium/Inter_500Medium.ttf'),
  'SFProDisplay-Semibold': require('@expo-google-fonts/inter/600SemiBold/Inter_600SemiBold.ttf'),
  'SFProDisplay-Bold': require('@expo-google-fonts/inter/700Bold/Inter_700Bold.ttf'),
  'SFProDisplay-Heavy': require('@expo-google-fonts/inter/800ExtraBold/Inter_800ExtraBold.ttf'),
  'SFProDisplay-Black': require('@expo-google-fonts/inter/900Black/Inter_900Black.ttf'),
} satisfies Record<`SFProDisplay-${string}`, number>;

export type FontFace = keyof typeof FONT_FACES;
