import { StyleSheet, View } from 'react-native';

import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import { autoInvestHandler } from '#/state/autoinvest';
import type { FieldName } from '#/state/framework';
import { FieldPercentValueConverter } from '#/utils/fieldConverters';

/** The space below an input, which would otherwise push it above the middle of its row. */
const BELOW_INPUT = 16;

const styles = StyleSheet.create({
  percent: { width: 110, marginBottom: -BELOW_INPUT },
  price: { width: 190, marginBottom: -BELOW_INPUT },
});

const LEAST_YIELD = 'Минимальная эффективная ставка';

/** The least yield of the loans that autoinvest buys from other investors. */
export const LeastYieldRow = () => (
  <InputRow noPadding label={LEAST_YIELD}>
    <View style={styles.percent}>
      <TextInputField
        name={autoInvestHandler.field('market_loans.min_ytm')}
        accessibilityLabel={LEAST_YIELD}
        {...FieldPercentValueConverter}
      />
    </View>
  </InputRow>
);

/** A price in percent of a loan's nominal value. */
export const PriceRow = ({ name, label }: { name: FieldName; label: string }) => (
  <InputRow noPadding label={label}>
    <View style={styles.price}>
      <IncrementalTextInputField
        name={name}
        accessibilityLabel={label}
        min={10}
        max={180}
        step={0.1}
        defaultValue={100}
        chevron
        white
        {...FieldPercentValueConverter}
      />
    </View>
  </InputRow>
);
