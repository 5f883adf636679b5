import { View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { SlidesShow } from '#/components/slides/SlidesShow/SlidesShow';
import { SlidesShowIconItem } from '#/components/slides/SlidesShowIconItem/SlidesShowIconItem';
import { COLOR_GRADIENT_STORIES, THEME_CONTEXT_VALUES, ThemeContext } from '#/theme';

import { StoriesActions } from './StoriesActions';
import { storyStyles } from './styles';

type StorySkeletonProps = {
  slidesCount?: number;
  initialOffset: number;
  /** Given if the story couldn't be loaded. */
  onRetry?: () => void;
};

/** No phone has room for more bars. The number comes from the platform or a link, and may be anything. */
const MOST_SLIDES = 30;

const readCount = (count: number) => Math.min(Math.max(count, 1), MOST_SLIDES) || 1;

/** Stands in the place of a story that is still loading. */
export const StorySkeleton = ({ slidesCount = 1, initialOffset, onRetry }: StorySkeletonProps) => (
  <ThemeContext value={THEME_CONTEXT_VALUES.dark}>
    <SlidesShow
      initialOffset={initialOffset}
      offset={0}
      closable
      paused
      actions={<StoriesActions disabledActions />}
    >
      {Array.from({ length: readCount(slidesCount) }, (_, index) =>
        onRetry ? (
          <View key={index} style={storyStyles.failure}>
            <LoadFailure onRetry={onRetry} />
          </View>
        ) : (
          <SlidesShowIconItem key={index} loading gradientColor={COLOR_GRADIENT_STORIES} />
        ),
      )}
    </SlidesShow>
  </ThemeContext>
);
