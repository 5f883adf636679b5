import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '../../components/Button/Button';
import { ButtonsList } from '../../components/ButtonsList/ButtonsList';
import { SlidesShow } from '../../components/SlidesShow/SlidesShow';
import { SlidesShowIconItem } from '../../components/SlidesShowIconItem/SlidesShowIconItem';
import { useScreenFocus } from '../../navigation/navigate';
import { useThemeContext } from '../../theme';

import { SLIDES } from './slides';

/** What a signed-out visitor sees first: why to lend here, a slide at a time, round and round. */
export function LoginSlidesShowScreen() {
  const [activeSlide, setActiveSlide] = useState(0);
  const { theme } = useThemeContext();
  // The screen stays in memory behind those of signing in, where its slides would turn unseen.
  const isSeen = useScreenFocus();
  const turn = (step: number) =>
    setActiveSlide((slide) => (slide + step + SLIDES.length) % SLIDES.length);
  return (
    <View style={styles.screen} testID="login-slides">
      <SlidesShow
        activeSlide={activeSlide}
        paused={!isSeen}
        // The slides are dark in the dark theme, where the bars for light ones can't be seen.
        inverse={theme !== 'dark'}
        onSlideNextNavigate={() => turn(1)}
        onSlidePrevNavigate={() => turn(-1)}
        onSlideComplete={() => turn(1)}
        actions={
          <ButtonsList>
            <Button size="large" type="primary" text="Вход" to="login-phone" action="login" />
            <Button size="large" text="Регистрация" to="login-phone" action="register" />
          </ButtonsList>
        }
      >
        {SLIDES.map(({ title, pictures }) => (
          <SlidesShowIconItem key={title} title={title} iconImage={pictures[theme]} />
        ))}
      </SlidesShow>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
