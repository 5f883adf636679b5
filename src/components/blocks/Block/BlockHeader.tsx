import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';

import { styleBuilder } from './styles';

export type BlockHeaderProps = {
  title?: string;
  /** An explanation that opens when the title is tapped. */
  hint?: string;
  /** Shown at the right end of the header. */
  action?: ReactNode;
  useHeaderBorder?: boolean;
  /** Draws a line above the header as well as below it. */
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
  const text = Boolean(title) && (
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
