import { useState, type ReactNode } from 'react';
import { TouchableOpacity, View } from 'react-native';

import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';

import { OnboardingWindow } from '../OnboardingWindow/OnboardingWindow';

import { styles } from './styles';

export type TooltipProps = {
  /** What a tap explains. */
  children?: ReactNode;
  title?: string;
  /** In place of a title. */
  content?: ReactNode;
  /** How far the light reaches beyond what is explained. */
  spotMargin?: number;
  /** Takes the full width. */
  block?: boolean;
  /** The explanation stands in the middle of the screen, and nothing is lit. */
  detached?: boolean;
};

/** A hint that opens by a tap on what it explains. */
export function Tooltip({ children, title, content, spotMargin, block, detached }: TooltipProps) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const explained = (
    <TouchableOpacity
      style={styles.explained}
      onPress={() => setOpen(true)}
      hitSlop={8}
      accessibilityRole="button"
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
            <Link onClick={close}>Понятно</Link>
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
