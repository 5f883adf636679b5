import { portfolioExpectedRevenueChartHandler } from '#/state/portfolio';
import { ChartSize } from '#/utils/dateSeries';

import { connectIncomeTab } from './connectIncomeTab';

/** What borrowers are to pay back in the next days. */
export const PortfolioExpectedIncomeTab = connectIncomeTab({
  title: 'Ожидаемые поступления',
  hint: 'Календарь сформирован на основании сумм предстоящих платежей по графику по договорам займа, находящимся в портфеле инвестора. Реальные поступления могут отличаться по разным причинам: проведение заемщиками досрочных платежей, допущение просрочки и т.д.',
  chartKey: 'expectedRevenue',
  handler: portfolioExpectedRevenueChartHandler,
  config: {
    size: ChartSize.Month,
    allowedSizes: [ChartSize.Week, ChartSize.Month],
    disablePersonalSizeSwitcher: true,
    seriesToFuture: true,
  },
});
