import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { SlidesShow } from '#/components/slides/SlidesShow/SlidesShow';
import { SlidesShowIconItem } from '#/components/slides/SlidesShowIconItem/SlidesShowIconItem';
import { useScreenFocus } from '#/routing/navigate';
import { initiateLogin, initiateRegister } from '#/state/auth_v2';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { useThemeContext } from '#/theme';

import { SLIDES } from './slides';

const options = { dispatch: { initiateLogin, initiateRegister } } satisfies ConnectOptions;

function LoginSlidesShow(props: BoundProps<typeof options>) {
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
            <Button size="large" type="primary" text="Вход" onClick={props.initiateLogin} />
            <Button size="large" text="Регистрация" onClick={props.initiateRegister} />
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

/** The first screen of a visitor: slides with reasons to lend here, shown one after the other in an endless round. */
export const LoginSlidesShowScreen = connectFunctionalComponent(LoginSlidesShow, options);

const styles = StyleSheet.create({ screen: { flex: 1 } });
