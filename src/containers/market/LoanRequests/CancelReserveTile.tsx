import { Pressable, View } from 'react-native';

import { circle, line, scalableIcon } from '#/components/icons/Icons/drawing';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { COLOR_GREY_DARK } from '#/theme';

import { styleBuilder } from './styles';

const CrossedCircleIcon = scalableIcon(
  20,
  {
    grid: [20, 20],
    shapes: [line(circle(10, 10, 8)), line('M7.25 7.25l5.5 5.5M12.75 7.25l-5.5 5.5')],
  },
  COLOR_GREY_DARK,
);

const NAME = 'Отменить резерв';

type Props = {
  /** Why the reserve can't be cancelled now. A press on the tile then tells the investor. */
  cause?: string;
  disabled: boolean;
  loading?: boolean;
  onClick: () => void;
};

/** The tile with which the investor takes back a reserve. */
export function CancelReserveTile({ cause, disabled, loading, onClick }: Props) {
  const styles = styleBuilder.use();
  if (cause) {
    return (
      <Tooltip title={cause} accessibilityLabel={NAME}>
        <View style={styles.tile}>
          <CrossedCircleIcon />
        </View>
      </Tooltip>
    );
  }
  return (
    <Pressable
      style={({ pressed }) => [
        styles.tile,
        disabled && styles.tile__disabled,
        pressed && styles.tile__pressed,
      ]}
      disabled={disabled}
      onPress={onClick}
      hitSlop={2}
      accessibilityRole="button"
      accessibilityLabel={NAME}
      aria-busy={loading}
    >
      <CrossedCircleIcon />
    </Pressable>
  );
}
