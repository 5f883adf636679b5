import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { SlidesShow } from '../../components/SlidesShow/SlidesShow';
import { SlidesShowIconItem } from '../../components/SlidesShowIconItem/SlidesShowIconItem';
import { useThemeContext } from '../../theme';

const TITLES = [
  'Платформа находится под регулированием Центробанка',
  'Не так рискованно как инвестиции в акции',
  'Получайте доходность выше облигаций',
  'Оставляйте банковскую прибыль себе',
];

/** What a signed-out visitor sees first: why to lend here, a slide at a time, round and round. */
export function LoginSlidesShowScreen() {
  const [activeSlide, setActiveSlide] = useState(0);
  const { theme } = useThemeContext();
  const turn = (step: number) =>
    setActiveSlide((slide) => (slide + step + TITLES.length) % TITLES.length);
  return (
    <View style={styles.screen} testID="login-slides">
      <SlidesShow
        activeSlide={activeSlide}
        // The slides are dark in the dark theme, where the bars for light ones can't be seen.
        inverse={theme !== 'dark'}
        onSlideNextNavigate={() => turn(1)}
        onSlidePrevNavigate={() => turn(-1)}
        onSlideComplete={() => turn(1)}
      >
        {TITLES.map((title) => (
          <SlidesShowIconItem key={title} title={title} />
        ))}
      </SlidesShow>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
