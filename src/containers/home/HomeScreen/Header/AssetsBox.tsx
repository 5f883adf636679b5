import { useWindowDimensions, View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { CurrencyText } from '#/components/text/CurrencyText/CurrencyText';
import { UnorderedList } from '#/components/text/Lists/Lists';
import { useFontScale } from '#/components/text/Text/fitting';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { OnboardingSequence } from '#/containers/app/Onboarding/OnboardingSequence';
import { accountHandler, getAccountInvestingMonthCount } from '#/state/account';
import { getCurrentCurrencyType } from '#/state/currency';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { OnboardingStepKey } from '#/state/onboarding';

import { ProfitLine } from './ProfitLine';
import { AROUND_FIGURES, BALANCE_LINE, RATE_LINE, styleBuilder } from './styles';
import { WaitingRate } from './WaitingRate';

const ABOUT_ASSETS = (
  <>
    <TextParagraph white>Общий объем ваших активов на платформе.</TextParagraph>
    <TextParagraph white>Включает в себя:</TextParagraph>
    <UnorderedList white>
      <TextParagraph white noMargin>
        средства, проинвестированные в займы
      </TextParagraph>
      <TextParagraph white noMargin>
        зарезервированные средства под контракты на сборе
      </TextParagraph>
      <TextParagraph white noMargin>
        свободные средства, доступные для инвестирования или вывода
      </TextParagraph>
    </UnorderedList>
  </>
);

const ABOUT_BALANCE = (
  <TextParagraph white>
    Общая сумма активов на платформе, включая инвестированные, зарезервированные, свободные средства
    и средства в сейфе, а также текущий объем НПД (за вычетом НДФЛ для физических лиц).
  </TextParagraph>
);

/** The sum of the investor's assets, and the profit that they have brought. */
export function AssetsBox() {
  const styles = styleBuilder.use();
  const width = useWindowDimensions().width - AROUND_FIGURES;
  const rateHeight = RATE_LINE.lineHeight * useFontScale();
  return (
    <OnboardingSequence
      stepKey={OnboardingStepKey.DashboardActives}
      spotMargin={-1}
      block
      title="Активы"
      content={ABOUT_ASSETS}
    >
      <View style={styles.box}>
        {/* The row keeps its height while it is empty, so that the balance doesn't jump when the rate arrives. */}
        <View style={{ minHeight: rateHeight }}>
          <WaitingRate width={width} />
        </View>
        <AssetFigures width={width} />
      </View>
    </OnboardingSequence>
  );
}

const options = {
  selectors: {
    account: accountHandler.selector,
    months: getAccountInvestingMonthCount,
    currency: getCurrentCurrencyType,
  },
  fetch: { accountHandler },
} satisfies ConnectOptions;

function Figures({ load, width, ...profit }: { width: number } & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const figures = (
    <>
      <Tooltip content={ABOUT_BALANCE}>
        <CurrencyText
          name="Активы"
          amount={profit.account?.balance?.total}
          style={styles.balance}
          line={{ width, fontSize: BALANCE_LINE.fontSize }}
        />
      </Tooltip>
      <ProfitLine {...profit} width={width} isLoading={load.state !== 'loaded'} />
    </>
  );
  // The lines already stand there while the figures are loading, so that nothing below them moves.
  return (
    <Loaded load={load} loader={figures}>
      {figures}
    </Loaded>
  );
}

const AssetFigures = connectFunctionalComponent(Figures, options);
