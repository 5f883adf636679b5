import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { accountFeaturesHandler } from '#/state/account';
import { AccountFeaturesType } from '#/state/account/enums';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { publicStatisticsHandler } from '#/state/statistics';
import { formatPercentExt } from '#/utils/format';

import { RATE_LINE, styleBuilder } from './styles';

const options = {
  selectors: {
    statistics: publicStatisticsHandler.selector,
    features: accountFeaturesHandler.selector,
  },
  fetch: { publicStatisticsHandler, accountFeaturesHandler },
} satisfies ConnectOptions;

function Rate({ statistics, features, width }: { width: number } & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const title = 'Ставка на сборе\u00A0';
  const rate = formatPercentExt(statistics?.waitings_interest_rate, { fractionDigits: 2 });
  const fontSize = useFittingSize(title + rate, { width, fontSize: RATE_LINE.fontSize });
  if (!features?.features?.includes(AccountFeaturesType.HOME_WAITINGS_INTEREST_RATE)) {
    return null;
  }
  return (
    <Tooltip
      spotMargin={7}
      title="Средневзвешенная ставка на первичном рынке по компаниям на сборе за 30 дней."
    >
      <Text style={[styles.rate, { fontSize }]} numberOfLines={1}>
        {title}
        <Text style={styles.rate_figure}>{rate}</Text>
      </Text>
    </Tooltip>
  );
}

/** Average interest rate of the loans that are collecting money now. Some accounts don't see it. */
export const WaitingRate = connectFunctionalComponent(Rate, options);
