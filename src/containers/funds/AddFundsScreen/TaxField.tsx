import {
  connectToReadField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { Text } from '#/components/text/Text/Text';
import { commonThemedStyleBuilder } from '#/theme';
import { formatAmountText } from '#/utils/format';
import { parseFloatExt } from '#/utils/validators';

type Props = Pick<BoundFieldProps, 'value' | 'invalid'> & {
  /** The commission, as a fraction of the amount. */
  tax_rate?: number;
};

function Tax({ value, invalid, tax_rate: rate = 0 }: Props) {
  const styles = commonThemedStyleBuilder.use();
  const tax = invalid ? 0 : parseFloatExt(value) * rate;
  return <Text style={styles.text_color}>{tax > 0 ? formatAmountText(tax) : '-'}</Text>;
}

/** The commission on the amount of a form's field. */
export const TaxField = connectToReadField(Tax);
