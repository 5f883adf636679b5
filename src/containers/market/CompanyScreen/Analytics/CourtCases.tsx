import { View } from 'react-native';

import type { CompanyAnalytics } from '#/api/marketCompany';
import { keepAmounts } from '#/components/text/Text/amounts';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';
import { formatAmountText } from '#/utils/format';
import { findKnown } from '#/utils/orNewer';

type CourtCase = NonNullable<CompanyAnalytics['arbitration_cases']>[number];
type Figures = NonNullable<CourtCase['stats']>['all'];

const styleBuilder = createStyleBuilder({
  table: { gap: 12, marginTop: 12 },
  row: { flexDirection: 'row', gap: 6 },
  role: { width: '24%' },
  figures: { flex: 1 },
  head: {
    ...buildDefaultFontStyle('500'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  cell: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});

const LAST_YEAR = 'За 12 месяцев';
const ALL_TIME = 'За все время';

const ROLES = { plaintiff: 'Истец', defendant: 'Ответчик' };

const nameRole = (role: CourtCase['role']) => findKnown(ROLES, role) ?? 'Участник';

const describe = (figures: Figures) =>
  `${keepAmounts(formatAmountText(figures?.amount))} (${figures?.count ?? ''})`;

/** The same for large letters, which have no room for three columns. */
function LargeCases({ cases }: { cases: readonly CourtCase[] }) {
  const styles = styleBuilder.use();
  return cases.map(({ role, stats }, index) => (
    // oxlint-disable-next-line react/no-array-index-key -- the platform may send a role that it has sent before
    <View key={index} style={styles.table} accessible>
      <Text style={styles.head}>{nameRole(role)}</Text>
      <Text style={styles.cell}>{`${LAST_YEAR}: ${describe(stats?.one_year)}`}</Text>
      <Text style={styles.cell}>{`${ALL_TIME}: ${describe(stats?.all)}`}</Text>
    </View>
  ));
}

/** How often, and over how much money, the company has sued and been sued. */
export function CourtCases({ cases }: { cases: readonly CourtCase[] }) {
  const styles = styleBuilder.use();
  if (useFontScale() > 1) {
    return <LargeCases cases={cases} />;
  }
  return (
    <View style={styles.table}>
      <View style={styles.row}>
        <Text style={[styles.head, styles.role]}>Роль</Text>
        <Text style={[styles.head, styles.figures]}>{LAST_YEAR}</Text>
        <Text style={[styles.head, styles.figures]}>{ALL_TIME}</Text>
      </View>
      {cases.map(({ role, stats }, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- the platform may send a role that it has sent before
        <View key={index} style={styles.row} accessible>
          <Text style={[styles.cell, styles.role]}>{nameRole(role)}</Text>
          <Text style={[styles.cell, styles.figures]}>{describe(stats?.one_year)}</Text>
          <Text style={[styles.cell, styles.figures]}>{describe(stats?.all)}</Text>
        </View>
      ))}
    </View>
  );
}
