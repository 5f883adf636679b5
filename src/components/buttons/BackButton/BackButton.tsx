import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { line, scalableIcon } from '#/components/icons/Icons/drawing';
import { COLOR_PRIMARY, COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

const BackArrow = scalableIcon(24, {
  grid: [24, 24],
  shapes: [line('M19 12H5M11 5.5 4.5 12l6.5 6.5', 1.75)],
});

export type BackButtonProps = {
  /** Called instead of going back to the previous screen. */
  onClick?: () => void;
  color?: string;
  backgroundColor?: string;
};

/** Goes back to the previous screen. The first screen has no such button, unless `onClick` is given. */
export function BackButton({
  onClick,
  color,
  backgroundColor = `${COLOR_PRIMARY}26`,
}: BackButtonProps) {
  const { choose } = useThemeContext();
  const goBack = useWayBack();
  const press = onClick ?? goBack;
  return (
    press && (
      <Pressable
        style={({ pressed }) => [styles.disc, { backgroundColor }, pressed && styles.disc__pressed]}
        onPress={() => press()}
        hitSlop={8}
        accessibilityRole="button"
        accessibilityLabel="Назад"
      >
        <BackArrow color={color ?? choose(COLOR_PRIMARY__THEMED)} />
      </Pressable>
    )
  );
}

function useWayBack() {
  const screen = useContext(NavigationContext);
  const [canGoBack, setCanGoBack] = useState(() => screen?.canGoBack() ?? false);
  useEffect(
    () =>
      screen?.addListener('state', () => {
        // `canGoBack` speaks for the open screen, so its answer is wrong for this one while another screen covers it.
        if (screen.isFocused()) {
          setCanGoBack(screen.canGoBack());
        }
      }),
    [screen],
  );
  return canGoBack
    ? () => {
        // A quick second tap comes while this screen is already closing. It must not close the next screen as well.
        if (screen?.isFocused() && screen.canGoBack()) {
          screen.goBack();
        }
      }
    : undefined;
}

const styles = StyleSheet.create({
  disc: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc__pressed: { opacity: 0.6 },
});
