import { Pressable, View } from 'react-native';

import { fixedIcon, line } from '#/components/icons/Icons/drawing';
import { Text } from '#/components/text/Text/Text';
import { COLOR_OFF_WHITE } from '#/theme';

import { styleBuilder } from './styles';

const CheckIcon = fixedIcon(
  { grid: [18, 14], shapes: [line('M1.75 7.25 6.75 12 16.25 2', 2.5)] },
  COLOR_OFF_WHITE,
);

type Props = {
  id: number;
  number: number;
  active: boolean;
  complete: boolean;
  allowedToClick: boolean;
  onClick: (id: number) => void;
};

/** The marker of a stage in the strip: a check mark if the stage is complete, else its number. */
export function WizardNavigationStepItem({
  id,
  number,
  active,
  complete,
  allowedToClick,
  onClick,
}: Props) {
  const styles = styleBuilder.use();
  const look = [
    styles.marker,
    complete && styles.marker__complete,
    active && styles.marker__active,
  ];
  const name = [`Шаг ${number}`, complete && 'пройден', active && 'открыт'].filter(Boolean);
  const content = complete ? (
    <CheckIcon />
  ) : (
    <Text style={[styles.number, active && styles.number__active]} allowFontScaling={false}>
      {number}
    </Text>
  );
  return allowedToClick ? (
    <Pressable
      style={({ pressed }) => [look, pressed && styles.marker__pressed]}
      onPress={() => onClick(id)}
      hitSlop={4}
      accessibilityRole="button"
      accessibilityLabel={name.join(', ')}
    >
      {content}
    </Pressable>
  ) : (
    <View style={look} accessible role="img" accessibilityLabel={name.join(', ')}>
      {content}
    </View>
  );
}
