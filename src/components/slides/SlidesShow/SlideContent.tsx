import { useState, type ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { SlidesShowStyles } from './SlidesShowStyles';

type Props = {
  /** Where a text stands that is shorter than the slide. */
  align: 'start' | 'center' | 'end';
  /** Called when the text is scrolled, which only a text can be that is longer than the slide. */
  onScroll?: () => void;
  children: ReactNode;
};

/** The text of a slide. */
export function SlideContent({ align, onScroll, children }: Props) {
  const styles = SlidesShowStyles.use();
  const [room, setRoom] = useState(0);
  const [height, setHeight] = useState(0);
  return (
    <ScrollView
      // A text that fits leaves all swipes to the slide, which closes when it is pulled down.
      scrollEnabled={height > room + 1}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
      onScroll={({ nativeEvent }) => {
        // iPhones also report the place of a text that has just been laid out.
        if (nativeEvent.contentOffset.y > 0) {
          onScroll?.();
        }
      }}
      scrollEventThrottle={100}
      indicatorStyle="white"
      contentContainerStyle={[styles.content, styles[`content__${align}`]]}
    >
      {children}
    </ScrollView>
  );
}
