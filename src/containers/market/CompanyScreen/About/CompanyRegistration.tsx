import { useWindowDimensions, View } from 'react-native';

import { ProfitabilityType, type CompanyDetails } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { DataTable, type DataTableRow } from '#/components/widgets/DataTable/DataTable';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { reqDetailsHandler } from '#/state/requests';
import { FONT_SIZE_SMALL } from '#/theme';
import { formatAmountText, formatDate, formatPercentCss, formatPercentExt } from '#/utils/format';
import { completeWebAddress } from '#/utils/platformAddress';

import { byLoan, type CompanyTab } from '../companyTab';
import { styleBuilder } from '../styles';

const options = {
  collections: {
    details: setupCollection(reqDetailsHandler, byLoan),
  },
  // The tab around it loads the details.
  fetchWhen: () => false,
} satisfies ConnectOptions;

const TITLES = ['Бенефициар', 'Поручительство'] as const;

/** What the margins of the screen and of the panel take away from the width of the titles, in points. */
const AROUND_TITLES = 60;

/** The owner who profits from the company, and its founders with their shares. */
function Owners({ management, founders }: CompanyDetails) {
  const styles = styleBuilder.use();
  const fontSize = useFittingSize(TITLES.join(' '), {
    width: useWindowDimensions().width - AROUND_TITLES,
    fontSize: FONT_SIZE_SMALL,
  });
  const title = [styles.text__secondary, { fontSize }];
  const owners = [
    ...(management ? [{ name: management.name || '-', guarantee: management.guarantee }] : []),
    ...(founders ?? []).map(({ name, share, guarantee }) => ({
      name: `${name || '-'} (${formatPercentCss(share)})`,
      guarantee,
    })),
  ];
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <Text style={[styles.row_title, title]}>{TITLES[0]}</Text>
        <Text style={[styles.text, title]}>{TITLES[1]}</Text>
      </View>
      {owners.map(({ name, guarantee }, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- two founders may have the same name
        <View key={index} style={styles.row} accessible>
          <Text style={styles.row_title}>{name}</Text>
          <Text style={[styles.text, styles.text__strong]}>{guarantee ? 'Да' : 'Нет'}</Text>
        </View>
      ))}
    </View>
  );
}

type Facts = NonNullable<CompanyDetails['details']>;

const PROFITABILITY: Readonly<Record<string, string>> = {
  [ProfitabilityType.LOW]: 'Низкая',
  [ProfitabilityType.MEDIUM]: 'Средняя',
  [ProfitabilityType.HIGH]: 'Высокая',
};

/** Some companies tell their profit, and others only how it compares to their revenue. */
const profitRow = ({ profitability, profitForPastYear }: Facts): DataTableRow =>
  !profitability || profitability === ProfitabilityType.EMPTY
    ? { title: 'Прибыль за последние 12 месяцев', value: formatAmountText(profitForPastYear) }
    : { title: 'Рентабельность', value: PROFITABILITY[profitability] };

const linkRow = (title: string, address = ''): DataTableRow => ({
  title,
  href: completeWebAddress(address),
});

const rowsOf = (facts: Facts): readonly DataTableRow[] => [
  { title: 'ИНН', value: facts.inn },
  { title: 'ОГРН', value: facts.ogrn },
  { title: 'Основной вид деятельности', value: facts.primaryCatergory },
  { title: 'Адрес', value: facts.address },
  { title: 'Дата регистрации', value: formatDate(facts.registrationDate) },
  {
    title: 'Выручка за последние 12 месяцев',
    value: formatAmountText(facts.revenueForPastYear),
  },
  profitRow(facts),
  { title: 'Финансовая дисциплина', value: formatPercentExt(facts.financial_discipline) },
  linkRow('Сайт', facts.site ?? ''),
  linkRow('Профиль', facts.profile ?? ''),
];

const NOTHING: CompanyDetails = {};

function Registration({
  details = NOTHING,
}: Pick<CompanyTab, 'loan_id'> & BoundProps<typeof options>) {
  return (
    <>
      <Owners {...details} />
      <Block title="Информация о компании" noPadding noDelimiter noPaddingHeader useHeaderBorder>
        <DataTable data={rowsOf(details.details ?? {})} column boldValues noMargin />
      </Block>
    </>
  );
}

/**
 * Who owns the company, and what the registers say of it. It is bound to these details alone, so that they stay while
 * everything is loaded again, even if the loan's own record is missing.
 */
export const CompanyRegistration = connectFunctionalComponent(Registration, options);
