import type { ReactNode } from 'react';
import { TouchableOpacity, View, type ViewStyle } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { isAmount, keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { copyText } from '#/platform/clipboard';

import { styleBuilder } from './styles';

export type DataTableRow = {
  key?: string | number;
  title: string;
  /** Nothing, and the number 0 too, is shown as "-". */
  value?: ReactNode;
  /** What a tap on the title explains. */
  hint?: string;
  /** A complete address; a button that opens it takes the value's place. */
  href?: string;
};

/** How all lines of a table look and behave. */
export type DataTableLook = {
  /** Puts values under their titles. */
  column?: boolean;
  boldTitles?: boolean;
  boldValues?: boolean;
  large?: boolean;
  alignValuesToRight?: boolean;
  wideTitles?: boolean;
  wideValues?: boolean;
  /** A tap on a value copies it. */
  allowCopyValues?: boolean;
};

type LineProps = DataTableLook & { row: DataTableRow };

export function DataTableLine(props: LineProps) {
  const { row, column } = props;
  const styles = styleBuilder.use();
  const title = <Title {...props} />;
  const value = <Value {...props} />;
  if (column && !row.href) {
    return (
      <View style={[styles.line, styles.line__column]}>
        {title}
        {value}
      </View>
    );
  }
  const widths = getCellWidths(props);
  return (
    <View style={[styles.line, styles.line__row]}>
      <View style={[styles.cell, widths.title]}>{title}</View>
      <View style={[styles.cell, widths.value]}>{value}</View>
    </View>
  );
}

/** In percent of the line. */
const MOST_OF_AMOUNT = 75;
const MOST_OF_TEXT = 50;

/**
 * Cells share the line by their weights, but a title with a hint is as wide as its text. An amount of money takes more
 * than its share rather than a second line, and a text rather than breaks within its words.
 */
function getCellWidths({
  row: { value, hint, href },
  wideTitles,
  wideValues,
}: LineProps): Record<'title' | 'value', ViewStyle> {
  const isWhole = !href && isAmount(value);
  if (hint) {
    return {
      title: { flexShrink: 1, maxWidth: '60%' },
      // Beside a short title it would end before the line does.
      value: isWhole
        ? { flexGrow: 1, maxWidth: `${MOST_OF_AMOUNT}%`, marginLeft: 'auto' }
        : { flex: 1 },
    };
  }
  const titleWeight = wideTitles ? 2 : 1;
  const valueWeight = wideValues ? 2 : 1;
  const share = (100 * valueWeight) / (titleWeight + valueWeight);
  const most = href ? share : Math.max(share, isWhole ? MOST_OF_AMOUNT : MOST_OF_TEXT);
  return { title: { flex: 1 }, value: { minWidth: `${share}%`, maxWidth: `${most}%` } };
}

function Title({ row, boldTitles, large }: LineProps) {
  const styles = styleBuilder.use();
  const text = (
    <Text style={[styles.title, boldTitles && styles.title__bold, large && styles.title__large]}>
      {row.title}
    </Text>
  );
  return row.hint ? (
    // As wide as its text, so that the hint lights up no more.
    <View style={styles.hinted}>
      <Tooltip title={row.hint} spotMargin={5}>
        {text}
      </Tooltip>
    </View>
  ) : (
    text
  );
}

function Value({ row, boldValues, large, alignValuesToRight, allowCopyValues }: LineProps) {
  const styles = styleBuilder.use();
  const { href, value } = row;
  if (href) {
    return <Button size="small" text="Перейти" href={href} />;
  }
  const shown = value || '-';
  const text = (
    <Text
      style={[
        styles.value,
        boldValues && styles.value__bold,
        large && styles.value__large,
        alignValuesToRight && styles.value__right,
      ]}
    >
      {typeof shown === 'string' ? keepUnits(shown) : shown}
    </Text>
  );
  const isCopied = allowCopyValues && value && isPlain(value);
  return isCopied ? (
    <TouchableOpacity
      onPress={() => copy(String(value))}
      hitSlop={7}
      accessibilityRole="button"
      accessibilityHint="Копирует"
    >
      {text}
    </TouchableOpacity>
  ) : (
    text
  );
}

const isPlain = (value: ReactNode) => typeof value === 'string' || typeof value === 'number';

function copy(text: string) {
  copyText(text).catch(() => {
    // Nothing is said of a copy, so neither of one that failed.
  });
}
