import type { ReactNode } from 'react';
import { View } from 'react-native';

import { BELOW_FIELD } from '#/components/inputs/TextInput/styles';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import { useFontScale } from '#/components/text/Text/fitting';
import { autoInvestHandler } from '#/state/autoinvest';
import type { FieldName } from '#/state/framework';
import { ExactPercentValueConverter } from '#/utils/fieldConverters';

import { TitledRow } from './PickerRow';

/** The width that a title needs beside its input. */
const TITLE_WIDTH = 80;

type RowProps = { title: string; inputWidth: number; children: ReactNode };

/** A title and an input that is as wide as its number needs, also in large letters. */
function PercentRow({ title, inputWidth, children }: RowProps) {
  const scale = useFontScale();
  return (
    <TitledRow title={title} titleWidth={TITLE_WIDTH * scale}>
      <View style={{ width: inputWidth * scale, marginBottom: -BELOW_FIELD }}>{children}</View>
    </TitledRow>
  );
}

const LEAST_YIELD = 'Минимальная эффективная ставка';

/** The least yield of the loans that autoinvest buys from other investors. */
export const LeastYieldRow = () => (
  <PercentRow title={LEAST_YIELD} inputWidth={110}>
    <TextInputField
      name={autoInvestHandler.field('market_loans.min_ytm')}
      accessibilityLabel={LEAST_YIELD}
      {...ExactPercentValueConverter}
    />
  </PercentRow>
);

/** A price in percent of a loan's nominal value. */
export const PriceRow = ({ name, label }: { name: FieldName; label: string }) => (
  <PercentRow title={label} inputWidth={190}>
    <IncrementalTextInputField
      name={name}
      accessibilityLabel={label}
      min={10}
      max={180}
      step={0.1}
      defaultValue={100}
      chevron
      white
      {...ExactPercentValueConverter}
    />
  </PercentRow>
);
