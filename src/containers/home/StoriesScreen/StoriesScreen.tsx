import { useMemo, useState } from 'react';
import { View } from 'react-native';

import type { StoryDetails, StorySlide } from '#/api/homeStories';
import { SlidesShow } from '#/components/slides/SlidesShow/SlidesShow';
import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { Text } from '#/components/text/Text/Text';
import { SearchUiItem } from '#/containers/home/GlobalSearch/SearchUiItem';
import { COLOR_OFF_WHITE } from '#/theme';
import { useDataRef } from '#/utils/useDataRef';
import { useLatestValue } from '#/utils/useLatestValue';

import { SlidesShowItem, type SlidesShowItemProps } from './SlidesShowItem';
import { StoriesActions } from './StoriesActions';
import { storyStyles } from './styles';

type StoriesScreenProps = {
  story: StoryDetails;
  /** The place of the story, in widths of the screen, and the one from which it slides there at first. */
  offset: number;
  initialOffset?: number;
  paused: boolean;
  /** Called when a slide was shown to its end. */
  onView?: (slideId: number) => void;
  /** Called when the button of a slide is pressed. */
  onAction?: (slideId: number) => void;
  onStoryNextNavigate?: () => void;
  onStoryPrevNavigate?: () => void;
};

const SlideText = ({ title, content = '' }: StorySlide) => (
  <>
    {Boolean(title) && (
      <Text style={storyStyles.title} accessibilityRole="header" maxFontSizeMultiplier={1.2}>
        {title}
      </Text>
    )}
    <HtmlMarkup
      html={content}
      textStyle={storyStyles.text}
      linkStyle={storyStyles.link}
      color={COLOR_OFF_WHITE}
    />
  </>
);

/** One story: its slides, each for its own time. */
export function StoriesScreen(props: StoriesScreenProps) {
  const { story, offset, initialOffset = offset, paused } = props;
  const { slides } = story;
  const [activeSlide, setActiveSlide] = useState(0);
  const { getLatest, report } = useLatestValue(activeSlide, setActiveSlide);
  // The slide that can be seen with its picture. Until that is the active one, no time runs.
  const [frontSlide, setFrontSlide] = useState<number>();
  // The slide with a long text that the investor has begun to read. It stays until they go on.
  const [readSlide, setReadSlide] = useState<number>();
  const latest = useDataRef(props);

  const slidesProps = useMemo(
    () =>
      slides.map((slide, index): SlidesShowItemProps => {
        const { slide_id, image_url, vertical_alignment, route } = slide;
        const { title, route_type = '', route_path = '' } = route ?? {};
        return {
          backgroundImageUrl: image_url,
          backgroundImage: require('#/img/stories-default.png') as number,
          verticalAlign: vertical_alignment,
          content: <SlideText {...slide} />,
          footer: title ? (
            <View style={storyStyles.footer}>
              <SearchUiItem
                defaultButton
                item={{ title, route_type, route_path }}
                onClick={() => latest.current.onAction?.(slide_id)}
              />
            </View>
          ) : undefined,
          onFront: () => setFrontSlide(index),
          onScroll: () => setReadSlide(index),
        };
      }),
    [slides, latest],
  );
  const seconds = useMemo(() => slides.map((slide) => slide.duration_seconds), [slides]);

  function showNext() {
    const next = getLatest() + 1;
    if (next < slides.length) {
      report(next);
    } else {
      props.onStoryNextNavigate?.();
    }
  }

  function showPrevious() {
    const previous = getLatest() - 1;
    if (previous >= 0) {
      report(previous);
    } else {
      props.onStoryPrevNavigate?.();
    }
  }

  const slideId = slides[activeSlide]?.slide_id;
  return (
    <SlidesShow
      SlideComponent={SlidesShowItem}
      slidesProps={slidesProps}
      activeSlide={activeSlide}
      durationSeconds={seconds}
      paused={paused || frontSlide !== activeSlide || readSlide === activeSlide}
      closable
      offset={offset}
      initialOffset={initialOffset}
      actions={<StoriesActions storyId={story.id} slideId={slideId} reaction={story.reaction} />}
      onSlideNextNavigate={showNext}
      onSlidePrevNavigate={showPrevious}
      onSlideComplete={() => {
        if (slideId !== undefined) {
          props.onView?.(slideId);
        }
        showNext();
      }}
    />
  );
}
