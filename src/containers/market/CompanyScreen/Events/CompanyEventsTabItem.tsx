import type { CompanyEvent } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { EventMessageWithFiles } from '#/components/widgets/FileButton/EventMessageWithFiles';
import {
  buildDefaultFontStyle,
  COLOR_GREY,
  COLOR_GREY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';
import { formatAmountText, formatDateTime } from '#/utils/format';

const styleBuilder = createStyleBuilder({
  date: {
    ...buildDefaultFontStyle('300'),
    marginBottom: 4,
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: FONT_SIZE_XSMALL * 1.3,
    color: COLOR_GREY_DARK,
    '@theme(dark)': { color: COLOR_GREY },
  },
  title: {
    ...buildDefaultFontStyle('500'),
    marginBottom: 8,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  amount: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  message: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  apart: { marginBottom: 16 },
});

export function CompanyEventsTabItem({
  first,
  date,
  title,
  event_type,
  amount,
  message,
  files,
}: CompanyEvent & { first: boolean }) {
  const styles = styleBuilder.use();
  return (
    <Block noDelimiter noMargin={first}>
      {Boolean(date) && <Text style={styles.date}>{formatDateTime(date)}</Text>}
      {Boolean(title || event_type) && <Text style={styles.title}>{title || event_type}</Text>}
      {Boolean(amount) && (
        <Text style={[styles.amount, Boolean(message) && styles.apart]}>
          {keepAmounts(formatAmountText(amount))}
        </Text>
      )}
      {Boolean(message) && (
        <Text style={[styles.message, Boolean(files) && styles.apart]}>{message}</Text>
      )}
      {files && files.length > 0 && <EventMessageWithFiles files={files} />}
    </Block>
  );
}
