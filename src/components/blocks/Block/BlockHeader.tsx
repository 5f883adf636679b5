import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { longestWord, useFittingSize, useTextWidth } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { FONT_SIZE_LARGE } from '#/theme';

import { AROUND_TITLE, styleBuilder } from './styles';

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
  title = '',
  hint,
  action,
  useHeaderBorder,
  useHeaderBorders,
  noPaddingHeader,
}: BlockHeaderProps) {
  const styles = styleBuilder.use();
  const word = longestWord(title);
  const fontSize = useFittingSize(word, {
    width: useWindowDimensions().width - AROUND_TITLE,
    fontSize: FONT_SIZE_LARGE,
  });
  // With less room beside the action, the title has a row of its own.
  const flexBasis = useTextWidth(word, fontSize);
  const header = [
    styles.header,
    noPaddingHeader && styles.header__noPadding,
    (useHeaderBorder || useHeaderBorders) && styles.header__borderBelow,
    useHeaderBorders && styles.header__borderAbove,
  ];
  const text = Boolean(title) && (
    <Text style={[styles.title, { fontSize }]} accessibilityRole="header">
      {title}
    </Text>
  );
  return (
    <View style={header}>
      <View style={[styles.titleArea, { flexBasis }]}>
        {title && hint ? (
          <Tooltip title={hint} spotMargin={10}>
            {text}
          </Tooltip>
        ) : (
          text
        )}
      </View>
      {action}
    </View>
  );
}
