/*
 * Draws one entry of a tab strip, either as a plain link or as an outlined button. Both forms take
 * the same properties and hold no state: the strip tells them whether they are current, and they
 * only report presses.
 */
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { Button } from '#/components/buttons/Button/Button';
import { Text } from '#/components/text/Text/Text';
import { TAB_ROLE } from '#/platform/tabRole';

import { styleBuilder } from './styles';
import type { TabProps } from './TabContainer';

type TabItemProps = Pick<TabProps, 'title' | 'icon' | 'badge'> & {
  isCurrent: boolean;
  onPress: () => void;
};

/**
 * A `badge` that is missing or 0 shows no icon. The role and the selected state are set here,
 * while `TabButton` hands them to `Button`.
 */
export function TabLink({ title, icon, badge = 0, isCurrent, onPress }: TabItemProps) {
  const styles = styleBuilder.use();
  return (
    <Pressable
      style={({ pressed }) => [styles.link, pressed && styles.link__pressed]}
      onPress={onPress}
      hitSlop={10}
      accessibilityRole={TAB_ROLE}
      aria-selected={isCurrent}
    >
      <Text style={[styles.link_text, isCurrent && styles.link_text__current]}>{title}</Text>
      {icon}
      {badge > 0 && <BadgeIcon value={badge} />}
    </Pressable>
  );
}

/**
 * Later styles win when flattened, so the caller's `style` overrides even the border colour of the
 * current tab.
 */
export function TabButton({
  title,
  icon,
  badge,
  isCurrent,
  onPress,
  style,
}: TabItemProps & { style?: StyleProp<ViewStyle> }) {
  const styles = styleBuilder.use();
  // `Button` applies its style twice, to its frame and its surface. So the margin goes to a view around the button.
  const { marginRight, ...look } = StyleSheet.flatten<ViewStyle>([
    styles.button,
    isCurrent && styles.button__current,
    style,
  ]);
  // Left in `look`, the default margin of 7 would be applied twice.
  return (
    <View style={{ marginRight }}>
      <Button
        type={isCurrent ? 'alternative' : 'grey_dark'}
        size="small"
        outlined
        text={title}
        icon={icon}
        iconPosition="right"
        badge={badge}
        isTab
        selected={isCurrent}
        onClick={onPress}
        style={look}
        textStyle={[styles.button_text, isCurrent && styles.button_text__current]}
      />
    </View>
  );
}
