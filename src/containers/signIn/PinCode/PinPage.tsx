import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ContentBoundary } from '#/components/blocks/Loaded/ContentBoundary';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Text } from '#/components/text/Text/Text';
import { useWindowBottom } from '#/components/windows/NativeWindow/AboveWindows';

import { styleBuilder } from './pageStyles';
import { MAX_PAD_FONT_SCALE } from './styles';

export type PinPageProps = {
  title?: string;
  /** The button at the bottom, which is the only way to leave the pad early. */
  footer: ReactNode;
  children?: ReactNode;
};

/** Fills the whole screen with a PIN pad. */
export function PinPage({ title, footer, children }: PinPageProps) {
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
