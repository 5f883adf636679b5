import { useState, type ReactNode } from 'react';
import { TouchableOpacity, View } from 'react-native';

import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';

import { OnboardingWindow } from '../OnboardingWindow/OnboardingWindow';

import { styles } from './styles';

export type TooltipProps = {
  /** The element that is explained when it is tapped. */
  children?: ReactNode;
  title?: string;
  /** Shown in the hint if there is no `title`. */
  content?: ReactNode;
  /** Width of the lit margin around the element. Without one, the rounded corners would cut off the ends of a text. */
  spotMargin?: number;
  /** Gives the element the full width. */
  block?: boolean;
  /** Shows the hint in the middle of the screen, without lighting the element. */
  detached?: boolean;
  /** Names the element for screen readers, if it has no text. */
  accessibilityLabel?: string;
};

/** An element with a hint that opens when it is tapped. */
export function Tooltip({
  children,
  title,
  content,
  spotMargin = 5,
  block,
  detached,
  accessibilityLabel,
}: TooltipProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const explained = (
    <TouchableOpacity
      style={styles.explained}
      onPress={() => setOpen(true)}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityHint="Открывает подсказку"
    >
      {children}
    </TouchableOpacity>
  );
  return (
    <>
      {detached && explained}
      <OnboardingWindow
        isOpen={isOpen}
        spotMargin={spotMargin}
        block={block}
        content={title ? <TextParagraph white>{title}</TextParagraph> : content}
        customNavigation={
          <View style={styles.footer}>
            <Link textStyle={styles.close} onClick={close}>
              Понятно
            </Link>
          </View>
        }
        onNext={close}
        onClose={close}
      >
        {!detached && explained}
      </OnboardingWindow>
    </>
  );
}
