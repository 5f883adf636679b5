import { useCallback, useState, type ReactNode } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BackButton } from '#/components/buttons/BackButton/BackButton';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { KeyboardAwareScrollView } from '#/platform/keyboard';
import { os } from '#/platform/os';

import { PageStatusBar } from '../PageHeader/PageStatusBar';

import { styleBuilder } from './styles';
import { useKeyboardHeight } from './useKeyboardHeight';

export type BlankScreenProps = {
  title?: string;
  titleIcon?: ReactNode;
  /** The title takes no more room than it needs. */
  shrinkTitle?: boolean;
  allowBackNavigation?: boolean;
  headerLogo?: ReactNode;
  /** A small title beside the back button. */
  pageTitle?: string;
  noContentPaddings?: boolean;
  /** Rests at the bottom of the screen, or below longer content. */
  footer?: ReactNode;
  children?: ReactNode;
};

/** Points of the footer's height that the screen keeps on iOS while the keyboard is open. */
const KEPT_FOOTER = 32;

/** Space between the focused field and the keyboard, for the button below the field: number pads have no Enter key. */
const KEPT_BELOW_FIELD = 80;

/** The frame of a screen that can be seen without signing in. */
export function BlankScreen({
  title,
  titleIcon,
  shrinkTitle,
  allowBackNavigation,
  headerLogo,
  pageTitle,
  noContentPaddings,
  footer,
  children,
}: BlankScreenProps) {
  const styles = styleBuilder.use();
  const insets = useSafeAreaInsets();
  const hasLargeText = useFontScale() > 1;
  const [scrollHeight, onScrollLayout] = useLaidOutHeight();
  const [footerHeight, onFooterLayout] = useLaidOutHeight();
  const isShortened = useKeyboardHeight() > 0 && os() === 'ios' && Boolean(footer);
  return (
    <View
      style={[
        styles.screen,
        {
          paddingTop: insets.top,
          paddingRight: insets.right,
          paddingBottom: insets.bottom,
          paddingLeft: insets.left,
        },
      ]}
    >
      <PageStatusBar backgroundColor={styles.screen.backgroundColor} />
      <View style={[styles.header, Boolean(headerLogo) && styles.header__withLogo]}>
        {allowBackNavigation && (
          <View style={styles.back}>
            <BackButton />
          </View>
        )}
        {Boolean(headerLogo) && <View style={styles.logo}>{headerLogo}</View>}
        {Boolean(pageTitle) && <Text style={styles.pageTitle}>{pageTitle}</Text>}
      </View>
      <KeyboardAwareScrollView
        style={styles.scroll}
        bottomOffset={KEPT_BELOW_FIELD}
        contentContainerStyle={styles.scrolled}
        onLayout={onScrollLayout}
        // Without this, the first tap on a button would only close the keyboard.
        keyboardShouldPersistTaps="handled"
      >
        <View
          style={[
            styles.page,
            isShortened
              ? { minHeight: scrollHeight - (footerHeight - KEPT_FOOTER) }
              : styles.page__full,
          ]}
        >
          {Boolean(title || titleIcon) && (
            <View
              style={[
                styles.titleRow,
                hasLargeText && styles.titleRow__large,
                shrinkTitle && styles.titleRow__shrunk,
              ]}
            >
              {titleIcon}
              <Text
                style={[styles.title, Boolean(titleIcon) && styles.title__withIcon]}
                adjustsFontSizeToFit
                minimumFontScale={0.5}
                accessibilityRole="header"
              >
                {title}
              </Text>
            </View>
          )}
          <View style={[styles.content, noContentPaddings && styles.content__noPaddings]}>
            {children}
          </View>
          {Boolean(footer) && (
            <View style={styles.footer} onLayout={onFooterLayout}>
              {footer}
            </View>
          )}
        </View>
      </KeyboardAwareScrollView>
    </View>
  );
}

function useLaidOutHeight() {
  const [height, setHeight] = useState(0);
  const onLayout = useCallback(
    ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
    [],
  );
  return [height, onLayout] as const;
}
