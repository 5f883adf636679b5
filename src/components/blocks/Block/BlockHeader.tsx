import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';

import { styleBuilder } from './styles';

export type BlockHeaderProps = {
  title?: string;
  /** What the title explains when it is tapped. */
  hint?: string;
  /** Stands at the right end. */
  action?: ReactNode;
  useHeaderBorder?: boolean;
  /** A line above the header, too. */
  useHeaderBorders?: boolean;
  noPaddingHeader?: boolean;
};

export function BlockHeader({
  title,
  hint,
  action,
  useHeaderBorder,
  useHeaderBorders,
  noPaddingHeader,
}: BlockHeaderProps) {
  const styles = styleBuilder.use();
  const header = [
    styles.header,
    noPaddingHeader && styles.header__noPadding,
    (useHeaderBorder || useHeaderBorders) && styles.header__borderBelow,
    useHeaderBorders && styles.header__borderAbove,
  ];
  const text = (
    <Text style={styles.title} accessibilityRole="header">
      {title}
    </Text>
  );
  return (
    <View style={header}>
      <View style={styles.titleArea}>
        {title && hint ? (
          <Tooltip title={hint} spotMargin={10}>
            {text}
          </Tooltip>
        ) : (
          text
        )}
      </View>
      {Boolean(action) && <View style={styles.action}>{action}</View>}
    </View>
  );
}
