import { StyleSheet, View } from 'react-native';

import type { CompanyLimitsOverview } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { useFontScale } from '#/components/text/Text/fitting';
import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import { ProgressBar } from '#/components/widgets/ProgressBar/ProgressBar';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { reqLimitsOverviewHandler } from '#/state/requests';
import { formatAmountText, formatPercentExt } from '#/utils/format';

import { byLoan, type CompanyTab } from '../companyTab';

const options = {
  collections: {
    limitsOverview: setupCollection(reqLimitsOverviewHandler, byLoan),
  },
} satisfies ConnectOptions;

const styles = StyleSheet.create({
  // The height of the figures, so that the blocks below stay in their place when these arrive.
  content: { minHeight: 186 },
  bar: { marginTop: 5, marginBottom: 20 },
  legend: { gap: 8 },
  legend_item: { alignSelf: 'flex-start' },
});

/** Without a limit, whatever is used of it is all of it. */
function shareOf({ limit_amount: limit = 0, used_amount: used = 0 }: CompanyLimitsOverview) {
  return limit > 0 ? used / limit : Number(used > 0);
}

const NOTHING: CompanyLimitsOverview = {};

function LimitsOverview({
  limitsOverview = NOTHING,
  load,
}: Pick<CompanyTab, 'loan_id'> & BoundProps<typeof options>) {
  const { limit_amount, used_amount } = limitsOverview;
  const share = shareOf(limitsOverview);
  // Beside an amount in large letters, the titles would break in the middle of a word.
  const look =
    useFontScale() > 1
      ? ({ direction: 'vertical', style: styles.legend_item } as const)
      : { outline: true };
  const available = (limit_amount ?? NaN) - (used_amount ?? NaN);
  return (
    <Block title="Лимит на платформе" noMargin noPadding noPaddingHeader useHeaderBorder>
      <View style={styles.content}>
        <Loaded load={load}>
          <PropertyItem
            title="Общий лимит"
            value={formatAmountText(limit_amount)}
            align="left"
            inverted
            boldValue
          />
          <View style={styles.bar}>
            <ProgressBar type="success" progress={share} label={formatPercentExt(share)} />
          </View>
          <View style={styles.legend}>
            <LegendItem
              title="Использованный лимит"
              value={formatAmountText(used_amount)}
              color="#2CAC8D"
              {...look}
            />
            <LegendItem
              title="Доступный лимит"
              value={formatAmountText(available)}
              color="#D5DADC"
              {...look}
            />
          </View>
        </Loaded>
      </View>
    </Block>
  );
}

/** How much the platform lets the company borrow, and how much of that it has borrowed. */
export const CompanyAnalyticsLimitsOverviewBlock = connectFunctionalComponent(
  LimitsOverview,
  options,
);
