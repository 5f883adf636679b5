import {
  NavigationContext,
  useNavigation,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { SlideContent } from '#/components/slides/SlidesShow/SlideContent';
import { SlidesShow, type SlidesShowProps } from '#/components/slides/SlidesShow/SlidesShow';
import { SlidesShowStyles } from '#/components/slides/SlidesShow/SlidesShowStyles';
import { SlidesShowIconItem } from '#/components/slides/SlidesShowIconItem/SlidesShowIconItem';
import { Text } from '#/components/text/Text/Text';
import { COLOR_GRADIENT_STORIES, createStyleBuilder, useThemeContext } from '#/theme';

import { Action, Line } from '../parts';

const styleBuilder = createStyleBuilder({
  parts: { gap: 12 },
  // Reaches from side to side, as on a real screen.
  screen: { height: 560, marginHorizontal: -20, overflow: 'hidden' },
});

/** Properties for a slide show: its owner turns the slides, as on every screen. `heard` names the last event. */
function useSlides(count: number) {
  const [activeSlide, setActiveSlide] = useState(0);
  const [heard, setHeard] = useState('пока ничего');
  const turn = (step: number, event: string) => {
    setActiveSlide((slide) => (slide + step + count) % count);
    setHeard(event);
  };
  const slides = {
    activeSlide,
    onSlideNextNavigate: () => turn(1, 'дальше'),
    onSlidePrevNavigate: () => turn(-1, 'назад'),
    onSlideComplete: (slide: number) => turn(1, `слайд ${slide + 1} показан до конца`),
  } satisfies SlidesShowProps;
  return { slides, heard, setHeard };
}

function Screen({ children }: { children: ReactNode }) {
  return <View style={styleBuilder.use().screen}>{children}</View>;
}

const REASONS = [
  'Платформа находится под регулированием Центробанка',
  'Получайте доходность выше облигаций',
  'Оставляйте банковскую прибыль себе',
];

function LightSlides() {
  const { slides, heard } = useSlides(REASONS.length);
  const isDark = useThemeContext().theme === 'dark';
  return (
    <>
      <Line>Слайды с кнопками, 7 секунд каждый: {heard}</Line>
      <Screen>
        <SlidesShow
          {...slides}
          inverse={!isDark}
          actions={
            <ButtonsList>
              <Button text="Вход" type="primary" size="large" />
              <Button text="Регистрация" size="large" />
            </ButtonsList>
          }
        >
          {REASONS.map((title) => (
            <SlidesShowIconItem key={title} title={title} />
          ))}
        </SlidesShow>
      </Screen>
    </>
  );
}

type StoryProps = { title: string; align: 'start' | 'center' | 'end'; onOpen?: () => void };

function Story({ title, align, onOpen }: StoryProps) {
  const styles = SlidesShowStyles.use();
  return (
    <LinearGradient {...COLOR_GRADIENT_STORIES} style={styles.header}>
      <View style={styles.headerTitle} />
      <SlideContent align={align}>
        <Text style={styles.headerTitleText} accessibilityRole="header">
          {title}
        </Text>
      </SlideContent>
      {onOpen && <Button text="Подробнее" onClick={onOpen} />}
    </LinearGradient>
  );
}

/** Lets the slide show inside be closed. A show closes by going back, but there is no screen before the showcase. */
function ScreenToClose({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const screen = useNavigation<NavigationProp<ParamListBase>>();
  const closable = Object.create(screen) as typeof screen;
  closable.canGoBack = () => true;
  closable.goBack = onClose;
  return <NavigationContext value={closable}>{children}</NavigationContext>;
}

function Stories() {
  const { slides, heard, setHeard } = useSlides(3);
  const [isPaused, setPaused] = useState(false);
  const [offset, setOffset] = useState(0);
  const stories: StoryProps[] = [
    { title: 'Вверху, две секунды', align: 'start' },
    { title: 'Кнопка на слайде его не листает', align: 'center', onOpen: () => setHeard('кнопка') },
    { title: 'Внизу, десять секунд', align: 'end' },
  ];
  return (
    <>
      <Line testID="story-heard">Истории с крестиком: {heard}</Line>
      <Action title={isPaused ? 'Продолжить' : 'Остановить'} onPress={() => setPaused(!isPaused)} />
      <Action
        title={offset === 0 ? 'Сдвинуть влево' : 'Вернуть'}
        onPress={() => setOffset(offset === 0 ? -1 : 0)}
      />
      <Screen>
        <ScreenToClose onClose={() => setHeard('закрыть')}>
          <SlidesShow
            {...slides}
            SlideComponent={Story}
            slidesProps={stories}
            durationSeconds={[2, undefined, 10]}
            paused={isPaused}
            offset={offset}
            initialOffset={1}
            closable
          />
        </ScreenToClose>
      </Screen>
    </>
  );
}

export function SlidesSection() {
  return (
    <View style={styleBuilder.use().parts}>
      <LightSlides />
      <Stories />
    </View>
  );
}
