import type { ReactNode } from 'react';
import { TouchableOpacity, View, type LayoutChangeEvent } from 'react-native';

import { circle, fixedIcon, solid } from '#/components/icons/Icons/drawing';
import { Text } from '#/components/text/Text/Text';
import { COLOR_WELCOME_CLOSE } from '#/theme';
import { buildRange } from '#/utils/lists';

import { OnboardingNavigation, type OnboardingNavigationProps } from './OnboardingNavigation';
import { cardStyleBuilder, styles } from './styles';

export type HintCardProps = OnboardingNavigationProps & {
  title?: string;
  content?: ReactNode;
  showNavigationProgress?: boolean;
  stepsCount?: number;
  currentStepIndex?: number;
  /** Replaces the links that lead through a tour. */
  customNavigation?: ReactNode;
  onClose?: () => void;
};

const CROSS =
  'M10 8.8 12.4 6.4 13.6 7.6 11.2 10 13.6 12.4 12.4 13.6 10 11.2 7.6 13.6 6.4 12.4 8.8 10 6.4 7.6 7.6 6.4Z';

const CloseIcon = fixedIcon(
  { grid: [20, 20], shapes: [solid(circle(10, 10, 10) + CROSS)] },
  COLOR_WELCOME_CLOSE,
);

export function HintCard({
  title,
  content,
  showNavigationProgress,
  stepsCount = 0,
  currentStepIndex,
  customNavigation,
  onClose,
  onLayout,
  ...navigation
}: HintCardProps & { onLayout: (event: LayoutChangeEvent) => void }) {
  const cardStyles = cardStyleBuilder.use();
  const { welcome } = navigation;
  return (
    <View style={[cardStyles.card, welcome && cardStyles.card__welcome]} onLayout={onLayout}>
      {Boolean(title) && (
        <View style={styles.header}>
          <Text
            style={[cardStyles.title, welcome && cardStyles.title__welcome]}
            accessibilityRole="header"
          >
            {title}
          </Text>
          {welcome && (
            <TouchableOpacity
              onPress={() => onClose?.()}
              hitSlop={12}
              accessibilityRole="button"
              accessibilityLabel="Закрыть"
            >
              <CloseIcon />
            </TouchableOpacity>
          )}
        </View>
      )}
      {content}
      {!welcome && showNavigationProgress && stepsCount > 1 && (
        <StepDots count={stepsCount} current={currentStepIndex} />
      )}
      {customNavigation ?? <OnboardingNavigation {...navigation} />}
    </View>
  );
}

function StepDots({ count, current = -1 }: { count: number; current?: number }) {
  return (
    <View
      style={styles.dots}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={`Шаг ${current + 1} из ${count}`}
    >
      {buildRange(1, count).map((step) => (
        <View key={step} style={[styles.dot, step === current + 1 && styles.dot__current]} />
      ))}
    </View>
  );
}
