import { Children, useEffect, useRef, useState, type ComponentType, type ReactNode } from 'react';
import { Animated, Easing, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CloseButtonV2 } from '#/components/buttons/CloseButtonV2/CloseButtonV2';
import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';
import { os } from '#/platform/os';

import { SlidesProgress } from './SlidesProgress';
import { SlidesShowStyles } from './SlidesShowStyles';
import { SlideTouchArea } from './SlideTouchArea';
import { useClose } from './useClose';

type Seconds = number | null | undefined;

export type SlidesShowProps<SlideProps extends object = object> = {
  /** The slides, unless `SlideComponent` and `slidesProps` give them. */
  children?: ReactNode;
  SlideComponent?: ComponentType<SlideProps>;
  /** One record for each slide. */
  slidesProps?: readonly SlideProps[];
  activeSlide?: number;
  /** The seconds that a slide is shown, as one number for all slides or a list with one for each. The minimum is 1. */
  durationSeconds?: Seconds | readonly Seconds[];
  paused?: boolean;
  closable?: boolean;
  /** Draws dark bars, for light slides. */
  inverse?: boolean;
  /** The horizontal position of the show, in widths of the window; 0 is in sight. The show slides to a new position. */
  offset?: number;
  /** The position from which the show slides to `offset` when it first appears. */
  initialOffset?: number;
  /** Shown at the bottom, over the slide. */
  actions?: ReactNode;
  onSlideNextNavigate?: () => void;
  onSlidePrevNavigate?: () => void;
  /** Called once for each slide, when its time is up. */
  onSlideComplete?: (activeSlide: number) => void;
};

const DEFAULT_SECONDS = 7;

/**
 * Shows slides over the whole screen, one at a time. It never changes the slide by itself: the parent does so with
 * `activeSlide` when a callback asks for it.
 */
export function SlidesShow<SlideProps extends object>({
  children,
  SlideComponent,
  slidesProps,
  activeSlide = 0,
  durationSeconds,
  paused,
  closable,
  inverse,
  offset,
  initialOffset,
  actions,
  onSlideNextNavigate,
  onSlidePrevNavigate,
  onSlideComplete,
}: SlidesShowProps<SlideProps>) {
  const styles = SlidesShowStyles.use();
  const { top, bottom } = useSafeAreaInsets();
  const place = usePlace(offset, initialOffset);
  const close = useClose();
  const heldSlide = useRef<number>(undefined);

  const elements = Children.toArray(children).filter(Boolean);
  const { length: count } = SlideComponent && slidesProps ? slidesProps : elements;
  const shown = Math.max(Math.min(activeSlide, count - 1), 0);
  const shownProps = slidesProps?.[shown];

  const seconds =
    typeof durationSeconds === 'object' ? durationSeconds?.[activeSlide] : durationSeconds;

  return (
    <Animated.View style={[styles.show, place]}>
      <SlideTouchArea
        onHold={(isDown) => {
          // Stores which slide is held, not just that one is: if the slide changes under the finger, the app may never
          // hear that the finger has left.
          heldSlide.current = isDown ? activeSlide : undefined;
        }}
        onGesture={(gesture) => {
          const answers = {
            next: onSlideNextNavigate,
            previous: onSlidePrevNavigate,
            down: closable ? close : undefined,
          };
          answers[gesture]?.();
        }}
      >
        {SlideComponent && shownProps ? <SlideComponent {...shownProps} /> : elements[shown]}
      </SlideTouchArea>
      <View style={styles.band}>
        <SlidesProgress
          count={count}
          shown={shown}
          inverse={inverse}
          onNext={onSlideNextNavigate}
          onPrevious={onSlidePrevNavigate}
          activeSlide={activeSlide}
          duration={Math.max((seconds ?? DEFAULT_SECONDS) * 1000, 1000)}
          paused={paused}
          heldSlide={heldSlide}
          onSlideComplete={onSlideComplete}
        />
        {closable && (
          <View style={[styles.close, { top }]}>
            <CloseButtonV2 onClose={close} />
          </View>
        )}
      </View>
      <View style={[styles.footer, { bottom }]}>{actions}</View>
    </Animated.View>
  );
}

function usePlace(offset = 0, initialOffset = offset) {
  const { width } = useWindowDimensions();
  const [translateX] = useState(() => new Animated.Value(width * initialOffset));
  useEffect(() => {
    const move = Animated.timing(translateX, {
      toValue: width * offset,
      duration: os() === 'ios' ? 150 : 350,
      easing: Easing.linear,
      useNativeDriver: HAS_NATIVE_DRIVER,
    });
    move.start();
    return () => move.stop();
  }, [translateX, width, offset]);
  return { width, transform: [{ translateX }] };
}
