import { useRef } from 'react';
import { Pressable, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ContentBoundary } from '#/components/blocks/Loaded/ContentBoundary';
import { ScrollContext, useScrollContainer } from '#/components/pages/ScrollContext/ScrollContext';
import { Text } from '#/components/text/Text/Text';
import { KeyboardAwareScrollView } from '#/platform/keyboard';
import { os } from '#/platform/os';

import { useWindowBottom } from '../NativeWindow/AboveWindows';
import { useSpokenName } from '../NativeWindow/useSpokenName';

import type { ModalProps } from './Modal';
import { styleBuilder } from './styles';

type Props = Omit<ModalProps, 'isOpen' | 'accessibilityLabel'> & { name?: string };

/** How many points the sheet must be pulled down to close. */
const CLOSING_PULL = 100;

/** Least space at the end of the sheet on Android, whose navigation buttons lie over the window. */
const ANDROID_BOTTOM = 40;

export function Sheet({
  onClose,
  name,
  title,
  wide,
  small,
  contentStyles,
  keptBelowField,
  children,
}: Props) {
  const styles = styleBuilder.use();
  const insets = useSafeAreaInsets();
  const { context, scrollProps } = useScrollContainer();
  // One pull calls `onClose` only once. A second call could close what the first one has led back to.
  const isPulled = useRef(false);
  // The first element of a sheet that can be closed is the button above it, which says nothing of the sheet.
  useSpokenName(onClose && name);
  useWindowBottom();

  function scroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
    scrollProps.onScroll(event);
    const { y } = event.nativeEvent.contentOffset;
    if (y <= -CLOSING_PULL && !isPulled.current) {
      isPulled.current = true;
      onClose?.();
    } else if (y > -CLOSING_PULL / 2) {
      isPulled.current = false;
    }
  }

  const bottom = os() === 'android' ? Math.max(insets.bottom, ANDROID_BOTTOM) : 0;
  return (
    <>
      <View style={styles.backdrop} pointerEvents="none" />
      <View style={styles.underlay} />
      <KeyboardAwareScrollView
        {...scrollProps}
        onScroll={scroll}
        scrollEventThrottle={5}
        // The whole sheet moves up with the keyboard, so that its buttons stay in reach.
        mode="layout"
        bottomOffset={keptBelowField}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentInset={{ top: 20 }}
        contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
      >
        <ScrollContext value={context}>
          {onClose ? (
            <Pressable
              style={styles.above}
              onPress={() => onClose()}
              accessibilityRole="button"
              accessibilityLabel="Закрыть"
            />
          ) : (
            <View style={styles.above} />
          )}
          <View
            style={[
              styles.sheet,
              small && styles.sheet__small,
              wide && styles.sheet__wide,
              contentStyles,
            ]}
          >
            <View style={styles.handle} />
            {Boolean(title) && (
              <View style={styles.title}>
                <Text style={styles.titleText} accessibilityRole="header">
                  {title}
                </Text>
              </View>
            )}
            <ContentBoundary>{children}</ContentBoundary>
          </View>
        </ScrollContext>
      </KeyboardAwareScrollView>
    </>
  );
}
