import { StatusBar } from 'react-native';

import { useScreenFocus } from '#/routing/navigate';
import { useThemeContext } from '#/theme';

export type StatusBarTextStyle = 'dark' | 'light';

type Props = { textStyle?: StatusBarTextStyle; backgroundColor?: string };

/** Sets the colours of the phone's status bar while the screen is in sight. */
export function PageStatusBar({ textStyle, backgroundColor }: Props) {
  const { theme } = useThemeContext();
  // Screens below the one in sight stay mounted, and would change the phone's only status bar, too.
  const isSeen = useScreenFocus();
  return (
    isSeen && (
      <StatusBar
        animated
        translucent
        barStyle={`${textStyle ?? (theme === 'dark' ? 'light' : 'dark')}-content`}
        backgroundColor={backgroundColor}
      />
    )
  );
}
