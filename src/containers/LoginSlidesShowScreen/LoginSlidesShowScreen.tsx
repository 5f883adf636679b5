import { useEffect, useState } from 'react';
import { Pressable, Text, View, useColorScheme } from 'react-native';

import { styles, themeStyles } from './styles';

const SLIDES = [
  'Платформа находится под регулированием Центробанка',
  'Не так рискованно как инвестиции в акции',
  'Получайте доходность выше облигаций',
  'Оставляйте банковскую прибыль себе',
];

const SLIDE_TIME = 7000;

/** What a signed-out visitor sees first: why to lend here, a slide at a time. */
export function LoginSlidesShowScreen() {
  const [index, setIndex] = useState(0);
  const theme = themeStyles[useColorScheme() === 'dark' ? 'dark' : 'light'];
  const next = (index + 1) % SLIDES.length;

  useEffect(() => {
    const timer = setTimeout(() => setIndex(next), SLIDE_TIME);
    return () => clearTimeout(timer);
  }, [next]);

  return (
    <Pressable
      style={[styles.screen, theme.screen]}
      onPress={() => setIndex(next)}
      accessibilityLabel="Следующий слайд"
      testID="login-slides"
    >
      <View style={styles.bars}>
        {SLIDES.map((title, position) => (
          <View
            key={title}
            style={[styles.bar, theme.bar, position <= index && theme.bar__passed]}
          />
        ))}
      </View>
      <Text
        style={[styles.title, theme.title]}
        maxFontSizeMultiplier={1.5}
        accessibilityRole="header"
      >
        {SLIDES[index]}
      </Text>
    </Pressable>
  );
}
