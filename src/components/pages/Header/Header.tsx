import { Children, type ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { FONT_SIZE_XLARGE } from '#/theme';

import { AROUND_TITLE, styleBuilder } from './styles';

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
export function Header({
  title = '',
  hint,
  tooltipSpotMargin,
  value,
  align,
  children,
}: HeaderProps) {
  const styles = styleBuilder.use();
  const fontSize = useFittingSize(longestWord(title), {
    width: useWindowDimensions().width - AROUND_TITLE,
    fontSize: FONT_SIZE_XLARGE,
  });
  const text = (
    <Text style={[styles.text, { fontSize }]} accessibilityRole="header">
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
