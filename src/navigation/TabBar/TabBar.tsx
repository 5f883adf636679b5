import { Pressable, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import type { IconComponent } from '#/components/icons/Icons/drawing';
import {
  AnalyticsIcon,
  HomeIcon,
  MarketIcon,
  PortfolioIcon,
  SupportIcon,
} from '#/components/icons/TabBarIcons';
import { useKeyboardHeight } from '#/components/pages/BlankScreen/useKeyboardHeight';
import { Text } from '#/components/text/Text/Text';
import { TAB_ROLE } from '#/platform/tabRole';
import type { TabName } from '#/routing/routes';
import { COLOR_GREY_DARK, COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

import { styleBuilder } from './styles';

const TABS: { name: TabName; title: string; Icon: IconComponent }[] = [
  { name: 'home', title: 'Главная', Icon: HomeIcon },
  { name: 'market', title: 'Рынок', Icon: MarketIcon },
  { name: 'portfolio', title: 'Портфель', Icon: PortfolioIcon },
  { name: 'analytics', title: 'Аналитика', Icon: AnalyticsIcon },
  { name: 'chat', title: 'Поддержка', Icon: SupportIcon },
];

type Props = {
  current: string | undefined;
  /** How many new things wait behind each tab. */
  badges?: Partial<Record<TabName, number>>;
  /** Also called for the current tab. */
  onPress: (name: TabName) => void;
};

export function TabBar({ current, badges, onPress }: Props) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const { bottom } = useSafeAreaInsets();
  if (useKeyboardHeight() > 0) {
    return null;
  }
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]} accessibilityRole="tablist">
      {TABS.map(({ name, title, Icon }) => {
        const isCurrent = name === current;
        const color = isCurrent ? choose(COLOR_PRIMARY__THEMED) : COLOR_GREY_DARK;
        return (
          <Pressable
            key={name}
            style={({ pressed }) => [styles.tab, pressed && styles.tab__pressed]}
            onPress={() => onPress(name)}
            accessibilityRole={TAB_ROLE}
            aria-selected={isCurrent}
          >
            <Icon size={22} color={color} />
            <Text style={[styles.title, { color }]} allowFontScaling={false} numberOfLines={1}>
              {title}
            </Text>
            {/* Stands above the title, but screen readers say it after that. */}
            <View style={styles.badge}>
              <BadgeIcon value={badges?.[name]} size="small" style={styles.badge_count} />
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}
