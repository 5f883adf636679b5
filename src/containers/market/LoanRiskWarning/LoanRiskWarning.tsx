import { View } from 'react-native';

import type { ExchangeLoan } from '#/api/marketExchange';
import { ErrorIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_ERROR,
  COLOR_ERROR_TEXT__THEMED,
  createStyleBuilder,
  FONT_SIZE_XSMALL,
} from '#/theme';
import { numWordForm } from '#/utils/format';

const styleBuilder = createStyleBuilder({
  box: {
    flexDirection: 'row',
    gap: 8,
    marginTop: 12,
    padding: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: COLOR_ERROR,
    '@theme(dark)': { borderWidth: 0, backgroundColor: `${COLOR_ERROR}08` },
  },
  text: {
    ...buildDefaultFontStyle('300'),
    flex: 1,
    fontSize: FONT_SIZE_XSMALL,
    lineHeight: FONT_SIZE_XSMALL * 1.3,
    color: COLOR_ERROR_TEXT__THEMED,
  },
  text__strong: buildDefaultFontStyle('500'),
});

/** Payment discipline from this share on is no sign of a risk. */
const SOUND_DISCIPLINE = 0.6;

/** Says why the loan may not be paid back; undefined if nothing speaks for that. The first reason that applies counts. */
export function findLoanRisk(loan?: ExchangeLoan): string | undefined {
  const { restructured, financial_discipline } = loan ?? {};
  const { overdue_days = 0, history_overdue_days = 0 } = loan ?? {};
  if (restructured) {
    return 'Значимый риск дефолта. Заемщик ранее проводил реструктуризацию обязательств.';
  }
  // Nobody is blamed for what the platform doesn't know.
  if ((financial_discipline ?? 1) < SOUND_DISCIPLINE) {
    return 'Заемщик допускал несвоевременное проведение платежей по займам. Уровень финансовой дисциплины ниже 60%.';
  }
  if (overdue_days > 0) {
    return 'Высокий риск дефолта. Заемщик находится в текущей просрочке.';
  }
  const days = numWordForm(history_overdue_days, 'day_parental');
  return history_overdue_days > 0
    ? `Значимый риск дефолта. Заемщик ранее допускал просрочки при оплате обязательств в течение ${days}.`
    : undefined;
}

/** Warns of a loan that may not be paid back. */
export function LoanRiskWarning({ loan }: { loan?: ExchangeLoan }) {
  const styles = styleBuilder.use();
  const risk = findLoanRisk(loan);
  return risk ? (
    <View style={styles.box}>
      <ErrorIcon />
      <Text style={styles.text}>
        <Text style={styles.text__strong}>Внимание!</Text>
        {`\u00A0${risk}`}
      </Text>
    </View>
  ) : null;
}
