import { View } from 'react-native';

import type { DadataSuggestion } from '#/components/suggestions/DadataTextInput/DadataTextInput';
import { Text } from '#/components/text/Text/Text';
import type { Company } from '#/state/wizard';

import { isProprietor } from './companyRows';
import type { styleBuilder } from './styles';

/** Returns the function that draws a company in the list of suggestions. */
export const getCompanyItemRenderer = (styles: ReturnType<typeof styleBuilder.use>) =>
  function renderCompany({ value, data = {} }: DadataSuggestion) {
    const company: Company = data;
    const place = [company.inn, company.address?.value].filter(Boolean).join(', ');
    return (
      <View style={styles.company}>
        <Text style={styles.companyName}>{value}</Text>
        <Text style={styles.companyDetail}>{place}</Text>
        {!isProprietor(company) && (
          <Text style={styles.companyDetail}>Директор: {company.management?.name ?? '-'}</Text>
        )}
      </View>
    );
  };
