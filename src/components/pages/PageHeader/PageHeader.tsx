/*
 * Draws the top row of a page: an optional back button, the title and the colours around the
 * phone's status bar. The background is resolved to a plain colour once, and that value goes to
 * the row, to `PageStatusBar` and to the strip drawn above the row. With a back button the title
 * is centred and takes a computed font size; without one it keeps the size of its style.
 */
import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '#/components/buttons/BackButton/BackButton';
import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { renderStringOrComponent } from '#/components/text/Text/renderStringOrComponent';
import { FONT_SIZE_XLARGE, isThemedValue, useThemeContext, type ThemedStyleValue } from '#/theme';

import { PageStatusBar, type StatusBarTextStyle } from './PageStatusBar';
import { AROUND_TITLE, styleBuilder } from './styles';

export type PageHeaderProps = {
  /** A text, or a component such as a strip of tabs. */
  title?: ReactNode;
  allowBackNavigation?: boolean;
  onBackClick?: () => void;
  backButtonColor?: string;
  backButtonBackgroundColor?: string;
  /** Also fills the space behind the phone's status bar. */
  backgroundColor?: string | ThemedStyleValue<string>;
  margin?: boolean;
  /**
   * If left out, the text is light in the dark theme and dark otherwise.
   */
  barStyle?: StatusBarTextStyle;
};

export function PageHeader({
  title,
  allowBackNavigation,
  onBackClick,
  backButtonColor,
  backButtonBackgroundColor,
  backgroundColor: givenColor,
  margin,
  barStyle,
}: PageHeaderProps) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const { top } = useSafeAreaInsets();
  // Hooks must run on every render, so this is called for any title, though the result is used
  // only beside a back button. `AROUND_TITLE` is 2 * (16 + 32 + 8) = 112, so a screen 360 wide
  // leaves 248 for the longest word.
  const fontSize = useFittingSize(typeof title === 'string' ? longestWord(title) : '', {
    width: useWindowDimensions().width - AROUND_TITLE,
    fontSize: FONT_SIZE_XLARGE,
  });
  // Undefined stays undefined: the row then keeps the background of its own style, and no strip is
  // drawn behind the status bar.
  const backgroundColor = isThemedValue(givenColor) ? choose(givenColor) : givenColor;
  return (
    <View
      style={[
        styles.header,
        allowBackNavigation && styles.header__withBack,
        margin && styles.header__margin,
        backgroundColor !== undefined && { backgroundColor },
      ]}
    >
      <PageStatusBar textStyle={barStyle} backgroundColor={backgroundColor} />
      {/* Only older Android versions can colour the status bar itself, so the header's colour is drawn behind it. */}
      {backgroundColor !== undefined && (
        <View style={[styles.underStatusBar, { top: -top, height: top, backgroundColor }]} />
      )}
      {allowBackNavigation && (
        <View style={styles.back}>
          <BackButton
            onClick={onBackClick}
            color={backButtonColor}
            backgroundColor={backButtonBackgroundColor}
          />
        </View>
      )}
      <View style={[styles.title, allowBackNavigation && styles.title__withBack]}>
        {renderStringOrComponent(
          title,
          [styles.text, allowBackNavigation && [styles.text__withBack, { fontSize }]],
          { accessibilityRole: 'header' },
        )}
      </View>
    </View>
  );
}
