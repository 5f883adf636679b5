import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { os } from '#/platform/os';

import { SlideNavigationItem } from './SlideNavigationItem';
import { SlidesShowStyles } from './SlidesShowStyles';
import { useSlideTime, type SlideTimeOptions } from './useSlideTime';

type Props = SlideTimeOptions & {
  count: number;
  /** The index of the visible slide. */
  shown: number;
  inverse?: boolean;
  onNext?: () => void;
  onPrevious?: () => void;
};

/** Milliseconds between two updates of the progress. The bars move smoothly in between, so few updates are enough. */
const TICK = { ios: 50, android: 250 };

const ACTIONS = [
  { name: 'increment', label: 'Следующий слайд' },
  { name: 'decrement', label: 'Предыдущий слайд' },
];

/**
 * Measures how long the visible slide has been shown, and draws the bars. This is a component of its own, because
 * otherwise the slide would be drawn again at every update, too.
 */
export function SlidesProgress({ count, shown, inverse, onNext, onPrevious, ...time }: Props) {
  const styles = SlidesShowStyles.use();
  const { top } = useSafeAreaInsets();
  const tick = TICK[os()];
  const progress = useSlideTime(tick, time);
  if (count === 0) {
    return null;
  }
  return (
    <View
      style={[styles.bars, { top }]}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel="Слайд"
      aria-valuetext={`${shown + 1} из ${count}`}
      accessibilityActions={ACTIONS}
      onAccessibilityAction={({ nativeEvent: { actionName } }) =>
        actionName === 'increment' ? onNext?.() : onPrevious?.()
      }
    >
      {Array.from({ length: count }, (_, index) => (
        <SlideNavigationItem
          key={index}
          current={index === shown}
          active={index <= shown}
          progress={index === shown ? progress : undefined}
          duration={tick + 5}
          inverse={inverse}
        />
      ))}
    </View>
  );
}
