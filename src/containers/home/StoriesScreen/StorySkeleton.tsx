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
      {Array.from({ length: Math.max(slidesCount, 1) }, (_, index) =>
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
