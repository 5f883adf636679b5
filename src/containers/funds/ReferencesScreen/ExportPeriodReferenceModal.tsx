import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { DatePicker } from '#/components/choices/DatePicker/DatePicker';
import { ModalPicker } from '#/components/choices/ModalPicker/ModalPicker';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import { buildRange } from '#/utils/lists';

import { ReferencePeriodType, type Period, type PeriodLimits } from './period';
import { styles } from './styles';

type Props = PeriodLimits & {
  maxYear: number;
  isOpen: boolean;
  onClose: () => void;
  title: string;
  periodType: ReferencePeriodType;
  inputText?: string;
  period: Period;
  onChange: (change: Partial<Period>) => void;
  onDownload: () => void;
};

function Dates({ periodType, minDate, maxDate, period, onChange }: Props) {
  const isRange = periodType === ReferencePeriodType.DateRange;
  const limits = { minDate, maxDate };
  return (
    <View style={styles.dates}>
      {isRange && (
        <DatePicker
          {...limits}
          label="От:"
          value={period.start}
          onChange={(_, start) => onChange({ start })}
        />
      )}
      <DatePicker
        {...limits}
        label={isRange ? 'До:' : undefined}
        value={period.end}
        onChange={(_, end) => onChange({ end })}
      />
    </View>
  );
}

function Year({ inputText, minYear = 2018, maxYear, period, onChange }: Props) {
  // For an investor who registered this year, both ends are the same, and the range would be empty without the half.
  const years = buildRange(minYear, maxYear + 0.5);
  return (
    <ModalPicker
      showArrow
      accessibilityLabel={inputText}
      items={years.map((value) => ({ value, label: String(value) }))}
      selectedValue={period.year}
      onValueChange={(year) => onChange({ year: Number(year) })}
    />
  );
}

/** Asks for the period of a report. */
export function ExportPeriodReferenceModal(props: Props) {
  const { isOpen, onClose, title, periodType, inputText = 'Выберите период:', onDownload } = props;
  const isYear = periodType === ReferencePeriodType.Year;
  return (
    <Modal small isOpen={isOpen} onClose={onClose} title={title}>
      <View style={isYear && styles.year}>
        <View style={isYear && styles.year_prompt}>
          <TextParagraph noMargin={isYear}>{inputText}</TextParagraph>
        </View>
        {isYear ? <Year {...props} inputText={inputText} /> : <Dates {...props} />}
      </View>
      <View style={styles.download}>
        <Button text="Скачать" onClick={onDownload} />
      </View>
    </Modal>
  );
}
