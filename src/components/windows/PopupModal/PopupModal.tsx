import type { ReactNode } from 'react';
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native';

import { ContentBoundary } from '#/components/blocks/Loaded/ContentBoundary';
import { CloseButton } from '#/components/buttons/CloseButton/CloseButton';
import { ScrollContext, useScrollContainer } from '#/components/pages/ScrollContext/ScrollContext';
import { renderStringOrComponent } from '#/components/text/Text/renderStringOrComponent';
import { KeyboardAwareScrollView } from '#/platform/keyboard';

import { NativeWindow, type WindowOpenState } from '../NativeWindow/NativeWindow';
import { useSharedDisturbance } from '../NativeWindow/useCalm';
import { useSpokenName } from '../NativeWindow/useSpokenName';

import { styleBuilder } from './styles';

export type PopupModalProps = {
  isOpen?: WindowOpenState;
  /** Called when the investor wants to close the window. It closes when its owner then changes `isOpen`. */
  onClose?: () => void;
  title?: ReactNode;
  /** Tells screen readers what a window without a plain text as its `title` is for. */
  accessibilityLabel?: string;
  /** Leaves out the close button. A tap beside the card and the phone's back button still call `onClose`. */
  notClosable?: boolean;
  small?: boolean;
  /** Makes the card even smaller than `small` does. */
  xsmall?: boolean;
  /** Makes the card only as high as its content, so that large letters push no button out of sight. */
  fitting?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** For windows that follow one another: nothing flashes between them, and a hidden one keeps its state. */
  isShared?: boolean;
  children?: ReactNode;
};

/** A card in the middle of a darkened screen. */
export function PopupModal({ isOpen, onClose, isShared, ...card }: PopupModalProps) {
  const { title, accessibilityLabel = isPlain(title) ? `${title}` : undefined } = card;
  const close = () => onClose?.();
  useSharedDisturbance(isOpen, isShared);
  return (
    <NativeWindow
      isOpen={isOpen}
      isShared={isShared}
      name={accessibilityLabel}
      animation="slide"
      onRequestClose={close}
    >
      <Card {...card} onClose={close} />
    </NativeWindow>
  );
}

const isPlain = (title: ReactNode) => typeof title === 'string' || typeof title === 'number';

type CardProps = Omit<PopupModalProps, 'isOpen' | 'onClose' | 'isShared'> & { onClose: () => void };

function Card({
  onClose,
  title,
  accessibilityLabel,
  notClosable,
  small,
  xsmall,
  fitting,
  containerStyle,
  children,
}: CardProps) {
  const styles = styleBuilder.use();
  const { context, scrollProps } = useScrollContainer();
  const hasTitle = Boolean(title) || title === 0;
  // Without a title, the first element of the card is its close button.
  useSpokenName(hasTitle ? undefined : accessibilityLabel);
  return (
    <>
      <Pressable style={styles.backdrop} onPress={onClose} accessible={false} tabIndex={-1} />
      <View
        style={[
          styles.card,
          small && styles.card__small,
          xsmall && styles.card__xsmall,
          fitting && styles.card__fitting,
          containerStyle,
        ]}
      >
        <View style={[styles.header, !hasTitle && styles.header__withoutTitle]}>
          {hasTitle &&
            renderStringOrComponent(title, styles.title, { accessibilityRole: 'header' })}
          {!notClosable && <CloseButton noMargin didClosed={onClose} />}
        </View>
        <KeyboardAwareScrollView
          {...scrollProps}
          style={styles.body}
          keyboardShouldPersistTaps="handled"
        >
          {/* Without this context, a hint in the card would scroll the page behind it. */}
          <ScrollContext value={context}>
            <ContentBoundary>{children}</ContentBoundary>
          </ScrollContext>
        </KeyboardAwareScrollView>
      </View>
    </>
  );
}
