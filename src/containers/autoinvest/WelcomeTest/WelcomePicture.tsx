/*
 * Draws the picture of the welcome test that fits the current theme, and doesn't make it an
 * accessibility element of its own.
 */
import { Image } from 'react-native';

import { useThemeContext } from '#/theme';

import { styles } from './styles';

/**
 * The keys have to match the theme names, as the theme is used as the index.
 */
const PICTURES = {
  light: require('#/img/welcomeTest/welcome-test-image.png') as number,
  dark: require('#/img/welcomeTest/welcome-test-image-dark.png') as number,
};

export const WelcomePicture = () => (
  <Image
    source={PICTURES[useThemeContext().theme]}
    resizeMode="contain"
    style={styles.picture}
    accessible={false}
  />
);
