import { useWindowDimensions, View } from 'react-native';

import { STRATEGIES, type AutoInvestStrategyInfo } from '#/api/autoinvest';
import { ButtonChevronLeftIcon, ButtonChevronRightIcon } from '#/components/icons/Icons';
import { CounterButton } from '#/components/numbers/CounterButton/CounterButton';
import { useSpokenValue } from '#/components/numbers/CounterButton/useSpokenValue';
import { useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { COLOR_OFF_WHITE, COLOR_PRIMARY__THEMED, FONT_SIZE_SMALL, useThemeContext } from '#/theme';
import { useLatestValue } from '#/utils/useLatestValue';

import { formatStrategyValue, isInBand, nameMillions, renderBalanceRange, startOf } from './bands';
import { AROUND_STRATEGY, strategyStyleBuilder } from './styles';

/** How much the texts of the table may grow with the phone's setting. Larger balances would be split. */
const LARGEST = 1.3;

type Props = {
  info: AutoInvestStrategyInfo;
  /** The investor's balance, if autoinvest follows this strategy. */
  balance: number | undefined;
  onChange: (strategy: AutoInvestStrategyInfo['strategy']) => void;
};

/** The largest share that one company gets by a strategy, for each band of balances and each group of ratings. */
export function StrategyTable({ info, balance, onChange }: Props) {
  const styles = strategyStyleBuilder.use();
  const color = useThemeContext().choose(COLOR_PRIMARY__THEMED);
  const { strategy, title, settings: bands } = info;
  const fontSize = useFittingSize(title, {
    width: useWindowDimensions().width * 0.75 - AROUND_STRATEGY,
    fontSize: FONT_SIZE_SMALL,
  });

  const { getLatest, report } = useLatestValue(strategy, onChange);
  const notePress = useSpokenValue(title);
  /** Shows another strategy, counted from this one. Behind the last one comes the first. */
  const step = (by: number) => {
    notePress();
    const latest = getLatest();
    // The investor may follow a strategy that this version of the app doesn't know. It stands behind the last one.
    const all = [...new Set([...STRATEGIES, latest])];
    report(all[(all.indexOf(latest) + by + all.length) % all.length] ?? strategy);
  };
  const buildGroupStyle = (start: number, end: number | undefined) =>
    balance !== undefined && isInBand(balance, start, end) && styles.band__current;

  return (
    <View>
      <View style={styles.header}>
        <Text style={styles.header_title}>Баланс</Text>
        <View style={styles.switcher}>
          <CounterButton
            noGap
            icon={<ButtonChevronLeftIcon color={color} />}
            pressIcon={<ButtonChevronLeftIcon color={COLOR_OFF_WHITE} />}
            accessibilityLabel="Предыдущая стратегия"
            onPress={() => step(-1)}
          />
          <Text style={[styles.switcher_title, { fontSize }]}>{title}</Text>
          <CounterButton
            noGap
            icon={<ButtonChevronRightIcon color={color} />}
            pressIcon={<ButtonChevronRightIcon color={COLOR_OFF_WHITE} />}
            accessibilityLabel="Следующая стратегия"
            onPress={() => step(1)}
          />
        </View>
      </View>
      <View style={styles.table}>
        <View style={styles.bands}>
          {bands.map((band, index) => {
            const range = renderBalanceRange(band, bands, index);
            const shares = [band.rating_a, band.rating_b, band.rating_c].map(formatStrategyValue);
            const current = buildGroupStyle(startOf(bands, index), band.balance_limit);
            const heading = `${current ? 'Ваш баланс' : 'Баланс'} ${nameMillions(range)}`;
            return (
              <View
                key={range}
                style={[styles.band, index > 0 && styles.band__next, current]}
                accessible
                accessibilityLabel={`${heading}: рейтинги A ${shares[0]}, B ${shares[1]}, C ${shares[2]}`}
              >
                <Text style={styles.balance} maxFontSizeMultiplier={LARGEST}>
                  {range}
                </Text>
                <View style={styles.shares}>
                  {shares.map((share, group) => (
                    // eslint-disable-next-line react/no-array-index-key -- the groups never change
                    <Text key={group} style={styles.share} maxFontSizeMultiplier={LARGEST}>
                      {share}
                    </Text>
                  ))}
                </View>
              </View>
            );
          })}
        </View>
      </View>
    </View>
  );
}
