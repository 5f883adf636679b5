import { View } from 'react-native';

import type { DadataSuggestion } from '#/components/suggestions/DadataTextInput/DadataTextInput';
import { Text } from '#/components/text/Text/Text';

import type { styleBuilder } from './styles';

type BankData = { bic?: string; name?: { payment?: string }; address?: { value?: string } };

/** The name of a suggested bank, as payments need it. */
export const nameOf = ({ data }: DadataSuggestion) => (data as BankData | undefined)?.name?.payment;

/** Returns the function that draws a suggested bank: its name, and below that its BIC and address. */
export const getBankItemRenderer =
  (styles: ReturnType<typeof styleBuilder.use>) => (suggestion: DadataSuggestion) => {
    const { bic, address } = (suggestion.data ?? {}) as BankData;
    return (
      <>
        <Text style={styles.bank}>{nameOf(suggestion)}</Text>
        <View style={styles.bank_details}>
          <Text style={styles.bank_detail}>{bic}</Text>
          <Text style={[styles.bank_detail, styles.bank_address]}>{address?.value}</Text>
        </View>
      </>
    );
  };
