import { portfolioRevenueChartHandler } from '#/state/portfolio';
import { ChartSize } from '#/utils/dateSeries';

import { connectIncomeTab } from './connectIncomeTab';

/** What borrowers have paid back so far. */
export const PortfolioIncomeTab = connectIncomeTab({
  title: 'Поступления',
  hint: 'Все поступления платежей по займам, находящимся в портфеле. Доступен просмотр поступлений только по процентным платежам, по телу долга или по общей сумме',
  chartKey: 'revenue',
  handler: portfolioRevenueChartHandler,
  config: { size: ChartSize.Year },
});
