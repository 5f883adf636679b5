import { CompanyType } from '#/api/marketCompany';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { CompanyLoansChart } from '#/components/charts/CompanyLoansChart/CompanyLoansChart';
import { CompanyRevenueChart } from '#/components/charts/CompanyRevenueChart/CompanyRevenueChart';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
  type ScreenLoad,
} from '#/state/framework';
import { reqAnalyticsHandler, reqLimitsOverviewHandler } from '#/state/requests';

import { byLoan, useTabPull, type CompanyTab } from '../companyTab';

import { CompanyAnalyticsLimitsOverviewBlock } from './CompanyAnalyticsLimitsOverviewBlock';
import { RegisterBlocks } from './RegisterBlocks';
import { FinancesBlock, TaxesBlock } from './YearBlocks';

const options = {
  collections: { analytics: setupCollection(reqAnalyticsHandler, byLoan) },
  dispatch: { fetchAnalytics: reqAnalyticsHandler.fetchUpdate },
} satisfies ConnectOptions;

/** Stands in the place of a chart that would be blank. */
const NO_DATA = <TextParagraph align="center">Нет данных</TextParagraph>;

type Props = CompanyTab & { limits: ScreenLoad } & BoundProps<typeof options>;

function Analytics(props: Props) {
  const { loan_id, analytics = {}, load, limits, fetchAnalytics, setRefreshControl } = props;
  useTabPull(setRefreshControl, load.isFetching || limits.isFetching, () => {
    fetchAnalytics(loan_id);
    if (limits.state !== 'loaded') {
      limits.reload();
    }
  });
  return (
    <Loaded load={load}>
      <Block noMargin noDelimiter>
        <Block
          title="Динамика выручки"
          hint="Динамика выручки компании на основании выписок с расчетных счетов и бухгалтерской отчетности"
          noPadding
          noMargin
          noPaddingHeader
        >
          {analytics.revenue?.length ? <CompanyRevenueChart data={analytics.revenue} /> : NO_DATA}
        </Block>
        <Block
          title="Кредитный портфель"
          hint="Объем и структура всех долговых обязательств заемщика."
          noPadding
          noMargin
          noPaddingHeader
          useHeaderBorder
        >
          {analytics.loans?.length ? <CompanyLoansChart data={analytics.loans} /> : NO_DATA}
        </Block>
        <CompanyAnalyticsLimitsOverviewBlock loan_id={loan_id} />
        {analytics.type !== CompanyType.Individual && (
          <>
            <FinancesBlock history={analytics.year_finances_history} />
            <TaxesBlock history={analytics.taxes_fees_history} />
          </>
        )}
        <RegisterBlocks analytics={analytics} />
      </Block>
    </Loaded>
  );
}

const BoundAnalytics = connectFunctionalComponent(Analytics, options);

const limitsOptions = {
  collections: {
    limitsOverview: setupCollection(reqLimitsOverviewHandler, byLoan),
  },
} satisfies ConnectOptions;

/**
 * What is known of the company's business. The limits are requested together with the rest, so that they are there when
 * their block appears, but the rest doesn't wait for them.
 */
export const CompanyAnalyticsTab = connectFunctionalComponent(
  ({ loan_id, setRefreshControl, load }: CompanyTab & BoundProps<typeof limitsOptions>) => (
    <BoundAnalytics loan_id={loan_id} setRefreshControl={setRefreshControl} limits={load} />
  ),
  limitsOptions,
);
