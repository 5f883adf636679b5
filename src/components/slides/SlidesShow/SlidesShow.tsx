import { NavigationContext } from '@react-navigation/native';
import {
  Children,
  useContext,
  useEffect,
  useRef,
  useState,
  type ComponentType,
  type ReactNode,
} from 'react';
import { Animated, Easing, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { CloseButtonV2 } from '#/components/buttons/CloseButtonV2/CloseButtonV2';
import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';
import { os } from '#/platform/os';

import { SlidesProgress } from './SlidesProgress';
import { SlidesShowStyles } from './SlidesShowStyles';
import { SlideTouchArea } from './SlideTouchArea';

type Seconds = number | null | undefined;

export type SlidesShowProps<SlideProps extends object = object> = {
  /** The slides, unless `SlideComponent` and `slidesProps` give them. */
  children?: ReactNode;
  SlideComponent?: ComponentType<SlideProps>;
  /** One record for each slide. */
  slidesProps?: readonly SlideProps[];
  activeSlide?: number;
  /** How long every slide is shown, or each of them; never less than a second. */
  durationSeconds?: Seconds | readonly Seconds[];
  paused?: boolean;
  closable?: boolean;
  /** For light slides. */
  inverse?: boolean;
  /** Where the show is, in widths of the window; it moves there from where it was. */
  offset?: number;
  /** Where the show is at first, unless it's in its place. */
  initialOffset?: number;
  /** At the bottom, over the slide. */
  actions?: ReactNode;
  onSlideNextNavigate?: () => void;
  onSlidePrevNavigate?: () => void;
  /** Called once when the time of the slide is up. */
  onSlideComplete?: (activeSlide: number) => void;
};

const DEFAULT_SECONDS = 7;

/** Slides over the whole screen, one at a time, each for its time. Only the owner turns them, by `activeSlide`. */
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
          // By its number: what lay under the finger may go with the old slide, and never tells that the finger left.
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

function useClose() {
  const screen = useContext(NavigationContext);
  return () => {
    // A second touch comes while the screen is leaving, and would take the next one along.
    if (screen?.isFocused() && screen.canGoBack()) {
      screen.goBack();
    }
  };
}
