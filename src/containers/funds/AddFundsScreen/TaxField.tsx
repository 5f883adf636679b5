import {
  connectToReadField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { Text } from '#/components/text/Text/Text';
import { formatAmountText } from '#/utils/format';
import { roundToCurrency } from '#/utils/roundToCurrency';
import { parseFloatExt } from '#/utils/validators';

import { styleBuilder } from './styles';

type Props = Pick<BoundFieldProps, 'value' | 'invalid'> & {
  /** The commission, as a fraction of the amount. */
  tax_rate?: number;
};

function Tax({ value, invalid, tax_rate: rate = 0 }: Props) {
  const styles = styleBuilder.use();
  const tax = invalid ? 0 : roundToCurrency(parseFloatExt(value) * rate);
  return <Text style={styles.commission}>{tax > 0 ? formatAmountText(tax) : '-'}</Text>;
}

/** The commission on the amount of a form's field. */
export const TaxField = connectToReadField(Tax);
