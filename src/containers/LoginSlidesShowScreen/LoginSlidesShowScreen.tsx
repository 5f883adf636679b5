import { useEffect, useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { styleBuilder } from './styles';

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
  const styles = styleBuilder.use();
  const next = (index + 1) % SLIDES.length;

  useEffect(() => {
    const timer = setTimeout(() => setIndex(next), SLIDE_TIME);
    return () => clearTimeout(timer);
  }, [next]);

  return (
    <Pressable
      style={styles.screen}
      onPress={() => setIndex(next)}
      accessibilityLabel="Следующий слайд"
      testID="login-slides"
    >
      <View style={styles.bars}>
        {SLIDES.map((title, position) => (
          <View key={title} style={[styles.bar, position <= index && styles.bar__passed]} />
        ))}
      </View>
      <Text style={styles.title} maxFontSizeMultiplier={1.5} accessibilityRole="header">
        {SLIDES[index]}
      </Text>
    </Pressable>
  );
}
