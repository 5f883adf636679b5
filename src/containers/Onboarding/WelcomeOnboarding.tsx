/*
 * Draws a heading, a paragraph and a picture in a fragment. It has no container of its own, so the
 * spot where it is rendered decides how the three are laid out.
 */
import { View } from 'react-native';

import { Text } from '../../components/Text/Text';

import { styleBuilder } from './styles';
import { WelcomePicture } from './WelcomePicture';

/** What a tour begins with. */
export function WelcomeOnboarding() {
  const styles = styleBuilder.use();
  return (
    <>
      <Text style={styles.title} accessibilityRole="header">
        Приветствуем в Tolvaro!
      </Text>
      <Text style={styles.text}>
        Прежде чем вы начнете инвестировать, расскажем об основных элементах и функциях личного
        кабинета
      </Text>
      <View style={styles.picture}>
        <WelcomePicture />
      </View>
    </>
  );
}
