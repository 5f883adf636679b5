import { View } from 'react-native';

import { ValueSpinner } from '#/components/buttons/ValueSpinner/ValueSpinner';
import { isAmount, keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { isThemedValue, useThemeContext, type ThemedStyleValue } from '#/theme';

import { styleBuilder } from './styles';

export type LegendTextsProps = {
  /** If this is a list, its texts stand below each other in a 'vertical' item, and are joined into one in any other. */
  title?: string | readonly string[];
  /** A spinner is shown until there is a value. */
  value?: string | null;
  /** Shows neither a value nor a spinner. */
  emptyValue?: boolean;
  color?: string | ThemedStyleValue<string>;
  /** An explanation that opens when the title is tapped. A 'vertical' item ignores it. */
  hint?: string;
  tooltipSpotMargin?: number;
  /** Puts the value under the title. */
  direction?: 'vertical';
  /** Moves a value that doesn't fit beside the title to a line of its own. */
  wraps?: boolean;
  inactive?: boolean;
  large?: boolean;
  bold?: boolean;
  boldValues?: boolean;
  /** Has no effect, because all titles look this way. */
  light?: boolean;
};

/** Whether screen readers can read out title and value as one: not if the title is a button that opens a hint. */
export const isReadAsOne = ({ hint, direction }: LegendTextsProps) =>
  !hint || direction === 'vertical';

export function LegendTexts(props: LegendTextsProps) {
  const { title = '', value, emptyValue, hint, tooltipSpotMargin, direction } = props;
  const { wraps, inactive, large, bold, boldValues } = props;
  const styles = styleBuilder.use();
  const titleStyle = [
    styles.title,
    large && styles.title__large,
    bold && styles.title__bold,
    inactive && styles.title__inactive,
  ];
  const valueStyle = [
    styles.value,
    large && styles.value__large,
    boldValues && styles.value__bold,
    direction === 'vertical' && styles.value__vertical,
  ];
  const name = [title].flat().join('');
  const shownValue = value ? (
    <Text
      style={valueStyle}
      accessibilityLabel={isReadAsOne(props) ? undefined : `${name}: ${value}`}
    >
      {keepUnits(value)}
    </Text>
  ) : (
    <ValueSpinner />
  );
  const dot = <Dot {...props} />;

  if (direction === 'vertical') {
    return (
      <>
        {dot}
        <View style={styles.column}>
          {[title].flat().map((text, index) => (
            // oxlint-disable-next-line react/no-array-index-key -- two lines may have the same text
            <Text key={index} style={titleStyle}>
              {text}
            </Text>
          ))}
          {!emptyValue && <View style={styles.valueBelow}>{shownValue}</View>}
        </View>
      </>
    );
  }

  const text = <Text style={titleStyle}>{name}</Text>;
  const sharedWidth = isAmount(value) ? styles.valueArea__amount : styles.half;
  const valueWidth = wraps ? styles.valueArea__rest : sharedWidth;
  return (
    <>
      <View
        style={[
          styles.titleArea,
          !emptyValue && !wraps && styles.half,
          wraps && styles.titleArea__whole,
        ]}
      >
        {dot}
        <View style={styles.titleText}>
          {hint ? (
            <Tooltip title={hint} spotMargin={tooltipSpotMargin || 9}>
              {text}
            </Tooltip>
          ) : (
            text
          )}
        </View>
      </View>
      {!emptyValue && <View style={[styles.valueArea, valueWidth]}>{shownValue}</View>}
    </>
  );
}

function Dot({ color, inactive, direction }: LegendTextsProps) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const shown = isThemedValue(color) ? choose(color) : color;
  return shown ? (
    <View
      style={[
        styles.dot,
        direction !== 'vertical' && styles.dot__beforeText,
        { borderColor: shown, backgroundColor: inactive ? 'transparent' : shown },
      ]}
    />
  ) : null;
}
