import { View } from 'react-native';

import { ValueSpinner } from '#/components/buttons/ValueSpinner/ValueSpinner';
import { isAmount, keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { isThemedValue, useThemeContext, type ThemedStyleValue } from '#/theme';

import { styleBuilder } from './styles';

export type LegendTextsProps = {
  /** The texts of a list stand below each other in a vertical line, and run on in any other. */
  title?: string | readonly string[];
  /** A spinner turns until it is there. */
  value?: string | null;
  /** Neither value nor spinner. */
  emptyValue?: boolean;
  color?: string | ThemedStyleValue<string>;
  /** What a tap on the title explains; not in a vertical line. */
  hint?: string;
  tooltipSpotMargin?: number;
  /** Puts the value under the title. */
  direction?: 'vertical';
  inactive?: boolean;
  large?: boolean;
  bold?: boolean;
  boldValues?: boolean;
  /** The colour that titles have anyway. */
  light?: boolean;
};

export function LegendTexts(props: LegendTextsProps) {
  const { title = '', value, emptyValue, hint, tooltipSpotMargin, direction } = props;
  const { inactive, large, bold, boldValues } = props;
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
  const shownValue = value ? <Text style={valueStyle}>{keepUnits(value)}</Text> : <ValueSpinner />;
  const dot = <Dot {...props} />;

  if (direction === 'vertical') {
    return (
      <>
        {dot}
        <View style={styles.column}>
          {[title].flat().map((text, index) => (
            // oxlint-disable-next-line react/no-array-index-key -- the same text may stand there twice
            <Text key={index} style={titleStyle}>
              {text}
            </Text>
          ))}
          {!emptyValue && <View style={styles.valueBelow}>{shownValue}</View>}
        </View>
      </>
    );
  }

  const text = <Text style={titleStyle}>{[title].flat().join('')}</Text>;
  return (
    <>
      <View style={[styles.titleArea, !emptyValue && styles.half]}>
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
      {!emptyValue && (
        <View style={[styles.valueArea, isAmount(value) ? styles.valueArea__amount : styles.half]}>
          {shownValue}
        </View>
      )}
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
