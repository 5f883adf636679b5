import { useWindowDimensions, View } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';
import { WelcomePicture } from './WelcomePicture';

/** In windows lower than this, the picture moves closer to the text, so that the buttons below it stay in sight. */
const ROOMY_HEIGHT = 630;

/** The welcome that a tour begins with. */
export function WelcomeOnboarding() {
  const styles = styleBuilder.use();
  const isLow = useWindowDimensions().height < ROOMY_HEIGHT;
  return (
    <>
      <Text style={styles.title} accessibilityRole="header">
        Приветствуем в Tolvaro!
      </Text>
      <Text style={styles.text}>
        Прежде чем вы начнете инвестировать, расскажем об основных элементах и функциях личного
        кабинета
      </Text>
      <View style={[styles.picture, isLow && styles.picture__near]}>
        <WelcomePicture />
      </View>
    </>
  );
}
