import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { SlideAlignmentType, type StorySlide } from '#/api/homeStories';
import { SlideContent } from '#/components/slides/SlidesShow/SlideContent';
import { SlidesShowStyles } from '#/components/slides/SlidesShow/SlidesShowStyles';
import { useImageSource } from '#/components/text/imageSource/imageSource';

import { NoWhiteScreenOnSrcChangeBackgroundImage } from './NoWhiteScreenOnSrcChangeBackgroundImage';
import { storyStyles } from './styles';

export type SlidesShowItemProps = {
  /** The slide's picture: a whole address, or a path on the platform's site. */
  backgroundImageUrl?: string;
  /** The picture that ships with the app, for a slide without one of its own. */
  backgroundImage: number;
  verticalAlign?: StorySlide['vertical_alignment'];
  content: ReactNode;
  footer?: ReactNode;
  /** Called when the slide can be seen with its picture. */
  onFront?: () => void;
  /** Called when the investor scrolls the text, which is then too long for the screen. */
  onScroll?: () => void;
};

/** A slide over the whole screen: a text on a picture, and a button below it. */
export const SlidesShowItem = memo(function SlidesShowItem({
  backgroundImageUrl,
  backgroundImage,
  verticalAlign,
  content,
  footer,
  onFront,
  onScroll,
}: SlidesShowItemProps) {
  const styles = SlidesShowStyles.use();
  const place =
    Object.values(SlideAlignmentType).find((known) => known === verticalAlign) ??
    SlideAlignmentType.END;
  const source = useImageSource(backgroundImageUrl, backgroundImage, 'force-cache');
  return (
    <NoWhiteScreenOnSrcChangeBackgroundImage
      source={source}
      style={storyStyles.frame}
      onFront={onFront}
    >
      <SafeAreaView style={styles.header}>
        <View style={styles.headerTitle} />
        <SlideContent align={place} onScroll={onScroll}>
          {content}
        </SlideContent>
        {footer}
      </SafeAreaView>
    </NoWhiteScreenOnSrcChangeBackgroundImage>
  );
});
