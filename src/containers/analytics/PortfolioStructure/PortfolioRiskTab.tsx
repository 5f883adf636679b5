import type { PortfolioAnalytics } from '#/api/analytics';
import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { NoDataText } from '#/components/charts/NoDataText/NoDataText';
import { Header } from '#/components/pages/Header/Header';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { GroupProgressBar } from '#/components/widgets/GroupProgressBar/GroupProgressBar';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { portfolioAnalyticsHandler } from '#/state/portfolio';
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';
import { formatPercent } from '#/utils/format';

import { BaseRiskDistributionChart } from '../RiskDistributionChart/BaseRiskDistributionChart';

const RISK_HINT =
  'Структура распределения займов в портфеле по риск-сегментам, в том числе с просроченной задолженностью более 1 дня (NPL1+) и 15 дней (NPL15+)';

const YIELD_HINT =
  'Ожидаемая доходность является примерным значением и определяется на основании средневзвешенной ставки по займам в вашем портфеле и средневзвешенного значения ожидаемых потерь по ним.';

const styleBuilder = createStyleBuilder({
  rate: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 10,
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});

/** True if the platform has counted the investor's loans, and there are none. */
const hasNoLoans = ({ risk }: PortfolioAnalytics) =>
  risk !== undefined && ![Object.values(risk)].flat(2).some((count) => count > 0);

/** The average rate of the investor's loans, divided into what should be earned and what may be lost. */
function ExpectedYield({ rates }: { rates: PortfolioAnalytics['yield'] }) {
  const styles = styleBuilder.use();
  const { expected_interest_rate: income, expected_loss: loss } = rates ?? {};
  if (!income || !loss) {
    return <NoDataText short noPadding />;
  }
  return (
    <>
      <TextParagraph type="muted">Средневзвешенная процентная ставка по портфелю</TextParagraph>
      <Text style={styles.rate}>{formatPercent(income + loss)}</Text>
      <GroupProgressBar
        values={[income, loss]}
        labels={['Ожидаемый доход', 'Ожидаемые потери']}
        type="success"
      />
    </>
  );
}

const options = {
  selectors: { analytics: portfolioAnalyticsHandler.selector },
  fetch: { analytics: portfolioAnalyticsHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { setRefreshControl?: SetRefreshControl };

/** How reliable the investor's borrowers are, and what that may cost. */
function RiskTab({ analytics, load, setRefreshControl }: Props) {
  useTabRefresh(setRefreshControl, load.isFetching, load.reload);
  return (
    <>
      <Block noMargin noDelimiter noPadding>
        <Header title="Распределение риска" hint={RISK_HINT} />
        <Loaded load={load}>
          {hasNoLoans(analytics ?? {}) ? (
            <NoDataText short />
          ) : (
            <BaseRiskDistributionChart
              chartKey="riskDistribution"
              distribution={analytics?.risk_v3}
            />
          )}
        </Loaded>
      </Block>
      {load.state === 'loaded' && (
        <Block noDelimiter noPadding>
          <Header title="Ожидаемый доход и потери" hint={YIELD_HINT} />
          <ExpectedYield rates={analytics?.yield} />
        </Block>
      )}
    </>
  );
}

export const PortfolioRiskTab = connectFunctionalComponent(RiskTab, options);
