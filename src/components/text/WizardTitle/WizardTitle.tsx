import { useWindowDimensions } from 'react-native';

import { FONT_SIZE_XLARGE } from '#/theme';

import { longestWord, useFittingSize } from '../Text/fitting';
import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type WizardTitleProps = { children?: string };

/** The most that the margins of a screen take away from its width, in points. */
const MARGINS = 60;

/** The heading of a step in a wizard; it says what the investor should do. */
export function WizardTitle({ children = '' }: WizardTitleProps) {
  const fontSize = useFittingSize(longestWord(children), {
    width: useWindowDimensions().width - MARGINS,
    fontSize: FONT_SIZE_XLARGE,
  });
  return (
    <Text style={[styleBuilder.use().title, { fontSize }]} accessibilityRole="header">
      {children}
    </Text>
  );
}
