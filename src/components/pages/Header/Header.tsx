import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';

import { styleBuilder } from './styles';

export type HeaderProps = {
  title?: string;
  /** An explanation of the title, shown when it is tapped. */
  hint?: string;
  /** Width of the lit margin around the title while the hint is open. */
  tooltipSpotMargin?: number;
  /** Stands at the right end of the title's row. */
  value?: string;
  align?: 'center';
  children?: ReactNode;
};

/** The title of a section. */
export function Header({ title, hint, tooltipSpotMargin, value, align, children }: HeaderProps) {
  const styles = styleBuilder.use();
  const text = (
    <Text style={styles.text} accessibilityRole="header">
      {title}
    </Text>
  );
  return (
    <View style={styles.header}>
      <View style={[styles.titleRow, align === 'center' && styles.titleRow__center]}>
        <View style={styles.title}>
          {hint ? (
            <Tooltip title={hint} spotMargin={tooltipSpotMargin || 10}>
              {text}
            </Tooltip>
          ) : (
            text
          )}
        </View>
        {Boolean(value) && <Text style={styles.text}>{value}</Text>}
      </View>
      {Children.toArray(children).length > 0 && <View style={styles.content}>{children}</View>}
    </View>
  );
}
