import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';

import type { CompanyAnalytics } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { Text } from '#/components/text/Text/Text';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { formatDate } from '#/utils/format';

import { styleBuilder } from '../styles';

import { CourtCases } from './CourtCases';
import { renderAnalyticPropertyWithCount } from './properties';

type Props = { analytics: CompanyAnalytics };

type PanelProps<Row> = {
  rows: readonly Row[] | null | undefined;
  renderRow: (row: Row) => ReactNode;
};

/** A framed list, which is left out if it has no rows. */
function Panel<Row>({ rows, renderRow }: PanelProps<Row>) {
  const styles = styleBuilder.use();
  return rows && rows.length > 0 ? (
    <View style={styles.panel}>
      {rows.map((row, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- the rows have no ids, and never change places
        <Fragment key={index}>{renderRow(row)}</Fragment>
      ))}
    </View>
  ) : null;
}

const Section = ({
  title,
  isLast,
  children,
}: {
  title: string;
  isLast?: boolean;
  children: ReactNode;
}) => (
  <Block title={title} noPadding noMargin noPaddingHeader useHeaderBorder noDelimiter={isLast}>
    {children}
  </Block>
);

/** What registers, courts and bailiffs know of the company. */
export function RegisterBlocks({ analytics }: Props) {
  const styles = styleBuilder.use();
  const { leasing, egrul, arbitration_cases, public_links, gov_contracts, enforcement } = analytics;
  return (
    <>
      <Section title="Лизинг">
        <DataTable
          data={[
            {
              title: leasing?.title || 'Договоры лизингополучателя',
              value: leasing?.active_count,
            },
          ]}
          column
          boldValues
          noMargin
        />
      </Section>
      <Section title="Записи в ЕГРЮЛ">
        <Panel
          rows={egrul}
          renderRow={({ date, title }) => (
            <View accessible>
              <Text style={[styles.text, styles.text__secondary]}>{formatDate(date)}</Text>
              <Text style={styles.text}>{title}</Text>
            </View>
          )}
        />
      </Section>
      <Section title="Арбитражные дела">
        <CourtCases cases={arbitration_cases ?? []} />
      </Section>
      <Section title="Наличие в публичных списках">
        {public_links?.map(({ title }, index) => (
          // oxlint-disable-next-line react/no-array-index-key -- two lists may have the same name
          <Text key={index} style={[styles.text, styles.paragraph]}>
            {`—\u00A0${title}`}
          </Text>
        ))}
        <Text style={[styles.text, styles.paragraph]}>
          Здесь представлены наиболее интересные публичные списки, в которые входит организация.
        </Text>
      </Section>
      <Section title="Госзапкупки">
        <View style={styles.panel}>
          {renderAnalyticPropertyWithCount(
            'Участник',
            gov_contracts?.member_amount ?? 0,
            gov_contracts?.member_count ?? 0,
          )}
          {renderAnalyticPropertyWithCount(
            'Контракт заключен',
            gov_contracts?.contract_amount ?? 0,
            gov_contracts?.contract_count ?? 0,
          )}
        </View>
      </Section>
      <Section title="Исполнительные производства" isLast>
        <Panel
          rows={enforcement}
          renderRow={({ title, total_amount, count }) =>
            renderAnalyticPropertyWithCount(title, total_amount, count)
          }
        />
      </Section>
    </>
  );
}
