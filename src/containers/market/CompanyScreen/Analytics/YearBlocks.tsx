import { useState } from 'react';
import { View } from 'react-native';

import type { CompanyAnalytics } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { ModalPicker } from '#/components/choices/ModalPicker/ModalPicker';
import { Text } from '#/components/text/Text/Text';
import { StepProgressBar } from '#/components/widgets/StepProgressBar/StepProgressBar';
import { splitNumberWithDigestGroups } from '#/utils/format';
import { ALL_AVAILABLE_RATINGS, RATINGS_MAP } from '#/utils/ratings';

import { styleBuilder } from '../styles';

import { renderAnalyticPropertyWithDelta } from './properties';

type Yearly = { year: number };

const NO_YEARS: readonly never[] = [];

/**
 * Holds the year that the investor has picked. A history that has been loaded again begins with its first year. Returns
 * the record of that year, and the picker.
 */
function useYear<Year extends Yearly>(title: string, given: readonly Year[] | null | undefined) {
  const history = given ?? NO_YEARS;
  const [picked, setPicked] = useState({ history, year: history[0]?.year });
  const year = picked.history === history ? picked.year : history[0]?.year;
  const picker = (
    <ModalPicker
      mode="dialog"
      showArrow
      accessibilityLabel={`${title}, год`}
      items={history.map((one) => ({ value: one.year, label: String(one.year) }))}
      selectedValue={year}
      onValueChange={(value) => setPicked({ history, year: Number(value) })}
    />
  );
  return [history.find((one) => one.year === year), picker] as const;
}

/** The part of a scale that a rating fills: all of it for the best one, and one cell for the worst. */
function shareOfScale(rating: string) {
  const steps = ALL_AVAILABLE_RATINGS.length;
  const index = ALL_AVAILABLE_RATINGS.indexOf(rating);
  return index < 0 ? 0 : (steps - index) / steps;
}

function Measure({ text, steps, value }: { text: string; steps: number; value: number }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.measure}>
      <Text style={[styles.text, styles.text__secondary]}>{text}</Text>
      <StepProgressBar stepsCount={steps} value={value} />
    </View>
  );
}

const FINANCES = 'Финансы';

/** The results of one year, and how good its reports are. */
export function FinancesBlock({ history }: { history: CompanyAnalytics['year_finances_history'] }) {
  const styles = styleBuilder.use();
  const [record, picker] = useYear(FINANCES, history);
  const { report_quality: quality, rating } = record ?? {};
  return (
    <Block title={FINANCES} action={picker} noPadding noMargin noPaddingHeader useHeaderBorder>
      <View style={styles.panel}>
        {renderAnalyticPropertyWithDelta('Баланс', record?.balance)}
        {renderAnalyticPropertyWithDelta('Выручка', record?.earnings)}
        {renderAnalyticPropertyWithDelta('Чистая прибыль', record?.profit)}
      </View>
      {typeof quality === 'number' && (
        <Measure
          text={`Статистическая оценка отчетности – ${splitNumberWithDigestGroups(quality, 0)} баллов`}
          steps={10}
          value={quality / 100}
        />
      )}
      {Boolean(rating) && (
        <Measure
          text={`Экспертный рейтинг отчетности – ${RATINGS_MAP[rating!] ?? ''}`}
          steps={ALL_AVAILABLE_RATINGS.length}
          value={shareOfScale(rating!)}
        />
      )}
    </Block>
  );
}

const TAXES = 'Налоги и сборы';

/** The taxes of one year, and what the company still owed at its end. */
export function TaxesBlock({ history }: { history: CompanyAnalytics['taxes_fees_history'] }) {
  const styles = styleBuilder.use();
  const [record, picker] = useYear(TAXES, history);
  const debt = record?.indebtedness;
  const hasDebt = (debt ?? 0) >= 0.0001;
  return (
    <Block title={TAXES} action={picker} noPadding noMargin noPaddingHeader useHeaderBorder>
      <View style={styles.panel}>
        {renderAnalyticPropertyWithDelta('НДС', record?.vat)}
        {renderAnalyticPropertyWithDelta('Взносы ПФР', record?.fees_pfr)}
        {renderAnalyticPropertyWithDelta('Транспортный налог', record?.transport_tax)}
        {renderAnalyticPropertyWithDelta('Всего уплачено', record?.total_payed)}
        <Text style={[styles.text, styles.text__secondary]}>
          Сведения за {record?.year ? record.year - 1 : 'предыдущий'} год
        </Text>
        {renderAnalyticPropertyWithDelta(
          'Задолженность на конец года',
          debt,
          <View style={[styles.dot, hasDebt ? styles.dot__warning : styles.dot__success]} />,
        )}
      </View>
    </Block>
  );
}
