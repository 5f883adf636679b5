import { useMemo, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import type { StoryDetails, StorySlide } from '#/api/homeStories';
import { SlidesShow } from '#/components/slides/SlidesShow/SlidesShow';
import { HtmlMarkup } from '#/components/text/HtmlMarkup/HtmlMarkup';
import { fitOnLine, longestWord, useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { SearchUiItem } from '#/containers/home/GlobalSearch/SearchUiItem';
import { COLOR_OFF_WHITE, FONT_SIZE_TITLE } from '#/theme';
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

/** The most by which titles are enlarged, because they are large already. */
const MAX_TITLE_SCALE = 1.2;
/** What stays free beside a title, on both sides together. */
const MARGINS = 30;

function SlideTitle({ title }: { title: string }) {
  const line = { width: useWindowDimensions().width - MARGINS, fontSize: FONT_SIZE_TITLE };
  const fontSize = fitOnLine(longestWord(title), line, Math.min(useFontScale(), MAX_TITLE_SCALE));
  return (
    <Text
      style={[storyStyles.title, { fontSize }]}
      accessibilityRole="header"
      maxFontSizeMultiplier={MAX_TITLE_SCALE}
    >
      {title}
    </Text>
  );
}

const SlideText = ({ title, content = '' }: StorySlide) => (
  <>
    {title ? <SlideTitle title={title} /> : null}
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
