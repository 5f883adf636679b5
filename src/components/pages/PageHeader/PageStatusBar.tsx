import { StatusBar } from 'react-native';

import { useScreenFocus } from '#/navigation/navigate';
import { useThemeContext } from '#/theme';

export type StatusBarTextStyle = 'dark' | 'light';

type Props = { textStyle?: StatusBarTextStyle; backgroundColor?: string };

/** The phone's own line of signs over a page. */
export function PageStatusBar({ textStyle, backgroundColor }: Props) {
  const { theme } = useThemeContext();
  // The screens behind the one in sight are drawn, too, and the bar is only one.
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
