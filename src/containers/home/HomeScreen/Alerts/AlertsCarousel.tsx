import { useRef, useState, type ReactElement } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import {
  Carousel,
  type CarouselPanGesture,
  type CarouselRef,
} from 'react-native-reanimated-carousel';

import { useFancyAlertHeight } from '#/components/widgets/FancyAlertItem/styles';

import { PAGE_MARGIN } from '../Header/styles';

import { styleBuilder } from './styles';

const keyOf = (card: ReactElement) => String(card.key);

const drawCard = ({ item }: { item: ReactElement }) => <View style={CARD}>{item}</View>;

const CARD = { flex: 1, marginHorizontal: 1 };

const ACTIONS = [
  { name: 'increment', label: 'Следующая карточка' },
  { name: 'decrement', label: 'Предыдущая карточка' },
];

/** Leaves vertical moves to the page, which couldn't be scrolled from a card otherwise. */
function leaveScrollingToPage(pan: CarouselPanGesture) {
  pan.activeOffsetX([-10, 10]);
  pan.config.touchAction = 'pan-y';
}

/**
 * Returns the width of a card, which differs by a hair after each change of their order. The carousel leaves cards that
 * stay at their old places until a size changes, and so would draw them on top of new ones.
 */
function useCardWidth(cards: readonly ReactElement[]) {
  const order = cards.map(keyOf).join();
  const [last, setLast] = useState({ order, hair: 0 });
  if (last.order !== order) {
    setLast({ order, hair: last.hair === 0 ? 0.01 : 0 });
  }
  return useWindowDimensions().width - 2 * PAGE_MARGIN + last.hair;
}

/** A row of cards that the investor swipes. After the last card comes the first one. Each card needs a key. */
export function AlertsCarousel({ cards }: { cards: ReactElement[] }) {
  const styles = styleBuilder.use();
  const height = useFancyAlertHeight('small');
  const width = useCardWidth(cards);
  const [shown, setShown] = useState({ key: keyOf(cards[0]!), index: 0 });
  const carousel = useRef<CarouselRef>(null);
  const hasSeveral = cards.length > 1;

  // Cards may come and go beside the one that is shown, or that one itself may be closed.
  const place = cards.findIndex((card) => keyOf(card) === shown.key);
  const active = place < 0 ? Math.min(shown.index, cards.length - 1) : place;
  const activeKey = keyOf(cards[active]!);
  if (activeKey !== shown.key || active !== shown.index) {
    setShown({ key: activeKey, index: active });
  }

  return (
    <View style={styles.row}>
      <GestureHandlerRootView style={[styles.frame, { height }]}>
        <Carousel
          ref={carousel}
          data={cards}
          renderItem={drawCard}
          keyExtractor={keyOf}
          loop={hasSeveral}
          scrollEnabled={hasSeveral}
          itemSize={width}
          style={{ width, height }}
          onConfigurePanGesture={leaveScrollingToPage}
          onSnapToItem={(index) => setShown({ key: keyOf(cards[index]!), index })}
        />
      </GestureHandlerRootView>
      {/* Screen readers only see the card that is shown, and can't swipe. They get to the others by the dots. */}
      {hasSeveral ? (
        <View
          style={styles.dots}
          accessible
          accessibilityRole="adjustable"
          accessibilityLabel="Карточка"
          aria-valuetext={`${active + 1} из ${cards.length}`}
          accessibilityActions={ACTIONS}
          onAccessibilityAction={({ nativeEvent: { actionName } }) =>
            actionName === 'increment' ? carousel.current?.next() : carousel.current?.prev()
          }
        >
          {cards.map((card, index) => (
            <View key={card.key} style={[styles.dot, index === active && styles.dot__active]} />
          ))}
        </View>
      ) : (
        <View style={styles.dots} />
      )}
    </View>
  );
}
