import type { ReactNode } from 'react';
import { TouchableOpacity, View, type ViewStyle } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { isAmount, keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { copyText } from '#/platform/clipboard';
import { openAddress } from '#/platform/openAddress';

import { styleBuilder } from './styles';

export type DataTableRow = {
  key?: string | number;
  title: string;
  /** An empty value, and also the number 0, is shown as "-". */
  value?: ReactNode;
  /** An explanation that opens when the title is tapped. */
  hint?: string;
  /** An absolute address. A button that opens it is shown instead of the value. */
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
  /** Makes the table as low as possible, because it has to leave room for a form. */
  compact?: boolean;
  /** A tap on a value copies it. */
  allowCopyValues?: boolean;
};

type LineProps = DataTableLook & { row: DataTableRow };

/** Whether screen readers can read out the line as one: not if a part of it can be pressed, or may contain buttons. */
const isReadAsOne = ({ row: { value, hint, href }, allowCopyValues }: LineProps) =>
  !hint && !href && !allowCopyValues && (!value || isPlain(value));

export function DataTableLine(props: LineProps) {
  const { row, column, compact } = props;
  const styles = styleBuilder.use();
  const title = <Title {...props} />;
  const value = <Value {...props} />;
  if (column && !row.href) {
    return (
      <View
        style={[styles.line, styles.line__column, compact && styles.line__compact]}
        accessible={isReadAsOne(props)}
      >
        {title}
        {value}
      </View>
    );
  }
  const widths = getCellWidths(props);
  return (
    <View
      style={[styles.line, styles.line__row, compact && styles.line__compact]}
      accessible={isReadAsOne(props)}
    >
      <View style={[styles.cell, widths.title]}>{title}</View>
      <View style={[styles.cell, widths.value]}>{value}</View>
    </View>
  );
}

/** The largest widths of a value that has to stay on one line, and of any other, in percent of the line. */
const MOST_OF_WHOLE = 75;
const MOST_OF_TEXT = 50;

/** Whether a value is a single word, such as the status of a loan. */
const isWord = (value: unknown) => typeof value === 'string' && /^[а-яё]+$/i.test(value);

/**
 * Title and value share the line equally, or 2 to 1 if one of them is wide. A title with a hint is only as wide as its
 * text. A value may take more than its share, so that an amount stays on one line and no word is split.
 */
function getCellWidths({
  row: { value, hint, href },
  wideTitles,
  wideValues,
  alignValuesToRight,
  compact,
}: LineProps): Record<'title' | 'value', ViewStyle> {
  const isWhole = !href && (isAmount(value) || isWord(value));
  if (hint) {
    return {
      title: { flexShrink: 1, maxWidth: '60%' },
      // The left margin moves the amount to the end of the line, which it would not reach beside a short title.
      value: isWhole
        ? { flexGrow: 1, maxWidth: `${MOST_OF_WHOLE}%`, marginLeft: 'auto' }
        : { flex: 1 },
    };
  }
  const titleWeight = wideTitles ? 2 : 1;
  const valueWeight = wideValues ? 2 : 1;
  const share = (100 * valueWeight) / (titleWeight + valueWeight);
  const most = href ? share : Math.max(share, isWhole ? MOST_OF_WHOLE : MOST_OF_TEXT);
  // At the right end, a wide value leaves the title what it doesn't need.
  const least = (wideValues || compact) && alignValuesToRight ? 0 : share;
  return { title: { flex: 1 }, value: { minWidth: `${least}%`, maxWidth: `${most}%` } };
}

function Title({ row, boldTitles, large, compact }: LineProps) {
  const styles = styleBuilder.use();
  const text = (
    <Text
      style={[
        styles.title,
        compact && styles.text__compact,
        boldTitles && styles.title__bold,
        large && styles.title__large,
      ]}
    >
      {row.title}
    </Text>
  );
  return row.hint ? (
    // The title is only as wide as its text, so that an open hint highlights the text and nothing else.
    <View style={styles.hinted}>
      <Tooltip title={row.hint} spotMargin={5}>
        {text}
      </Tooltip>
    </View>
  ) : (
    text
  );
}

function Value(props: LineProps) {
  const { row, boldValues, large, alignValuesToRight, allowCopyValues, compact } = props;
  const styles = styleBuilder.use();
  const { title, href, value } = row;
  if (href) {
    return <Button size="small" text="Перейти" onClick={() => openAddress(href)} />;
  }
  const shown = value || '-';
  // A value that is read out by itself says what it is.
  const name = isPlain(shown) && !isReadAsOne(props) ? `${title}: ${shown}` : undefined;
  const text = (
    <Text
      accessibilityLabel={name}
      style={[
        styles.value,
        compact && styles.text__compact,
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

const isPlain = (value: ReactNode): value is string | number =>
  typeof value === 'string' || typeof value === 'number';

function copy(text: string) {
  copyText(text).catch(() => {
    // The app says nothing when a value has been copied, so it says nothing when that fails either.
  });
}
