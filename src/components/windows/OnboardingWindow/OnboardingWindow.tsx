import { useContext, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Dimensions, Pressable, ScrollView, useWindowDimensions, View } from 'react-native';

import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { useFontScale } from '#/components/text/Text/fitting';
import { useEver } from '#/utils/useEver';
import { useOptionalTimeout } from '#/utils/useTimeout';

import { NativeWindow } from '../NativeWindow/NativeWindow';

import { HintCard, type HintCardProps } from './HintCard';
import { getWayUp, placeCard, roomAround, type CardPlace } from './placement';
import { isEmpty, isInWindow, type WindowRect } from './rects';
import { Spot } from './Spot';
import { styles } from './styles';
import { useRectBinding } from './useRectBinding';

export type OnboardingWindowProps = HintCardProps & {
  isOpen?: boolean;
  /** Place of the element to light, if that isn't the children. */
  targetRect?: WindowRect;
  /** Width of the lit margin around the target. */
  spotMargin?: number;
  /** Gives the children the full width. */
  block?: boolean;
  /** True if the window opens by itself, not by a tap on the children. It then waits until they are laid out. */
  isUnasked?: boolean;
  /** The explained element. It is always drawn where it stands, and lit while the window is open. */
  children?: ReactNode;
};

/** Darkens the screen around an element, and shows a card that explains it. */
export function OnboardingWindow({
  isOpen = false,
  targetRect,
  spotMargin,
  block,
  children,
  isUnasked = false,
  ...card
}: OnboardingWindowProps) {
  const hasChildren = Boolean(children);
  const [childrenRect, onChildrenLayout, isMeasuring] = useRectBinding(isOpen && hasChildren);
  const target = targetRect ?? (hasChildren ? childrenRect : undefined);
  const isWaiting = target ? isEmpty(target) : hasChildren && (isMeasuring || isUnasked);
  const isShown = isOpen && !isWaiting;
  // Most of these windows are never opened. A screen with several of them would take longer to draw.
  const hasOpened = useEver(isShown);
  const [cardHeight, setCardHeight] = useState(0);
  useScrollToTarget(isShown ? target : undefined, cardHeight);
  return (
    <>
      {hasChildren && (
        <View
          style={block && styles.target__block}
          // Without this, Android leaves the view out, and it can't be measured.
          collapsable={false}
          onLayout={onChildrenLayout}
        >
          {children}
        </View>
      )}
      {hasOpened && (
        <NativeWindow
          isOpen={isShown}
          name={card.title || (card.welcome ? 'Приветствие' : 'Подсказка')}
          isShared
          animation="fade"
          onRequestClose={() => card.onClose?.()}
        >
          <Explanation {...card} target={target} margin={spotMargin} onCardHeight={setCardHeight} />
        </NativeWindow>
      )}
    </>
  );
}

/** Scrolls the page if the target lies low or above the window, or if the card doesn't fit below it. */
function useScrollToTarget(target: WindowRect | undefined, cardHeight: number) {
  const { scrollTo, getOffset } = useContext(ScrollContext);
  const destination = useRef<number>(undefined);
  const bringIntoView = useEffectEvent((rect: WindowRect, card: number) => {
    const { height } = Dimensions.get('window');
    const way = getWayUp(rect, card, height);
    if (rect.y >= 0 && way === 0) {
      return;
    }
    const next = rect.y < 0 ? 0 : (getOffset?.() ?? 0) + way;
    // The target is also measured while the page is scrolling there. A second call would only make it falter.
    if (Math.abs(next - (destination.current ?? Infinity)) > 0.1 * height) {
      destination.current = next;
      scrollTo?.({ x: 0, y: next });
    }
  });
  useEffect(() => {
    if (target) {
      bringIntoView(target, cardHeight);
    } else {
      destination.current = undefined;
    }
  }, [target, cardHeight]);
}

/** Milliseconds in which a target must come into sight. Scrolling a page or sliding in a screen takes less. */
const PATIENCE = 700;

/** Shows the card together with its lit target, or alone if the target doesn't come into sight in time. */
function Explanation({ target, margin, ...card }: TargetedCardProps & { margin?: number }) {
  const window = useWindowDimensions();
  const isOutOfSight = target !== undefined && !isInWindow(target, window);
  const [isAlone, setAlone] = useState(false);
  useOptionalTimeout(() => setAlone(true), PATIENCE, isOutOfSight);
  const lit = isOutOfSight ? undefined : target;
  return (
    <>
      <Spot target={lit} margin={margin} />
      <Hint {...card} target={lit} isHidden={isOutOfSight && !isAlone} />
    </>
  );
}

type TargetedCardProps = HintCardProps & {
  target?: WindowRect;
  onCardHeight: (height: number) => void;
};

function Hint({
  target,
  isHidden,
  onCardHeight,
  ...card
}: TargetedCardProps & { isHidden: boolean }) {
  const { height } = useWindowDimensions();
  const [rect, onLayout] = useRectBinding(true);
  const place = target && placeCard(target, rect, height);
  const cardHeight = rect?.height ?? 0;
  const hasLargeLetters = useFontScale() > 1;
  useEffect(() => onCardHeight(cardHeight), [onCardHeight, cardHeight]);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Pressable
        style={styles.around}
        onPress={() => card.onNext?.()}
        accessible={false}
        tabIndex={-1}
      />
      <View
        style={[
          place
            ? [styles.place, hasLargeLetters && styles.place__wide, { marginTop: place.top }]
            : [styles.place__centred, { marginVertical: roomAround(rect, height) }],
          isHidden && styles.place__hidden,
        ]}
        pointerEvents="box-none"
      >
        {place && !place.isAbove && <Pointer {...place} />}
        <HintCard {...card} onLayout={onLayout} />
        {place?.isAbove && <Pointer {...place} />}
      </View>
    </ScrollView>
  );
}

function Pointer({ isAbove, pointerLeft }: CardPlace) {
  const transform = [
    { translateX: pointerLeft },
    { translateY: isAbove ? -12 : 12 },
    { rotate: '45deg' },
  ];
  return <View style={[styles.pointer, { transform }]} />;
}
