import { Pressable, View } from 'react-native';

import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { THEME_CONTEXT_VALUES, ThemeContext } from '#/theme';
import { useLatestValue } from '#/utils/useLatestValue';

import { styleBuilder } from './styles';

export type SwitchProps = {
  /** The switch is only on if this is exactly `true`. */
  value?: unknown;
  /**
   * Of two quick presses, the second one takes the first one back. An owner that asks the investor or the platform first
   * must therefore go by the value that it shows, and not by `isOn`.
   */
  onChange?: (isOn: boolean) => unknown;
  disabled?: boolean;
  loading?: boolean;
  /** Name for screen readers, because the text that says what is switched stands outside of the switch. */
  accessibilityLabel?: string;
  testID?: string;
};

const SLOP = { top: 6, bottom: 6 };

export function Switch({
  value,
  onChange,
  disabled = false,
  loading = false,
  accessibilityLabel,
  testID,
}: SwitchProps) {
  const styles = styleBuilder.use();
  const isOn = value === true;
  const { getLatest, report } = useLatestValue(isOn, onChange);
  return (
    <Pressable
      style={[styles.track, isOn && styles.track__on, disabled && styles.track__disabled]}
      onPress={() => report(!getLatest())}
      disabled={disabled || loading}
      hitSlop={SLOP}
      accessibilityRole="switch"
      aria-checked={isOn}
      aria-busy={loading}
      accessibilityLabel={accessibilityLabel}
      testID={testID}
    >
      <View style={[styles.knob, isOn && styles.knob__on, disabled && styles.knob__disabled]}>
        {loading && (
          // The knob is light in both themes, and so needs the dark spinner.
          <ThemeContext value={THEME_CONTEXT_VALUES.light}>
            <ContentLoader size="small" />
          </ThemeContext>
        )}
      </View>
    </Pressable>
  );
}

export const SwitchField = connectToField(Switch);
