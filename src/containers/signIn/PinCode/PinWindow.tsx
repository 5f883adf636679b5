import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ContentBoundary } from '#/components/blocks/Loaded/ContentBoundary';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Text } from '#/components/text/Text/Text';
import { useWindowBottom } from '#/components/windows/NativeWindow/AboveWindows';
import { NativeWindow, type WindowOpenState } from '#/components/windows/NativeWindow/NativeWindow';

import { MAX_PAD_FONT_SCALE } from './styles';
import { styleBuilder } from './windowStyles';

export type PinWindowProps = {
  isOpen?: WindowOpenState;
  title?: string;
  /** The button at the bottom, which is the only way to leave the window early. */
  footer: ReactNode;
  children?: ReactNode;
};

/** The window of a PIN pad. It covers the whole screen, and the phone's way back doesn't close it. */
export function PinWindow({ isOpen, title, footer, children }: PinWindowProps) {
  return (
    <NativeWindow isOpen={isOpen} name={title ?? 'PIN-код'} animation="fade">
      <Page title={title} footer={footer}>
        {children}
      </Page>
    </NativeWindow>
  );
}

function Page({ title, footer, children }: Omit<PinWindowProps, 'isOpen'>) {
  const styles = styleBuilder.use();
  const { top, bottom } = useSafeAreaInsets();
  useWindowBottom();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      {title !== undefined && (
        <Text
          style={styles.title}
          numberOfLines={2}
          maxFontSizeMultiplier={MAX_PAD_FONT_SCALE}
          accessibilityRole="header"
        >
          {title}
        </Text>
      )}
      <View style={styles.body}>
        <ContentBoundary>{children}</ContentBoundary>
      </View>
      <View style={styles.footer}>
        <ButtonsList vertical narrow>
          {footer}
        </ButtonsList>
      </View>
    </View>
  );
}
