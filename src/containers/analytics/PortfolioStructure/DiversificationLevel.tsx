import { Image, useWindowDimensions, View } from 'react-native';

import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XLARGE,
  FONT_SIZE_XSMALL,
  useThemeContext,
} from '#/theme';
import { formatPercent, formatPercentExt } from '#/utils/format';

const SCALE = require('#/img/diversification-base.png') as number;

const HIGH_DARK = require('#/img/diversification-level-high-dark.png') as number;

/** The needles, each up to a level. The less depends on a single loan, the better its colour. */
const NEEDLES = [
  {
    fits: (level: number) => level <= 0.01,
    light: require('#/img/diversification-level-high-light.png') as number,
    dark: HIGH_DARK,
  },
  {
    fits: (level: number) => level <= 0.02,
    light: require('#/img/diversification-level-high-2-light.png') as number,
    dark: HIGH_DARK,
  },
  {
    fits: (level: number) => level <= 0.04,
    light: require('#/img/diversification-level-middle-light.png') as number,
    dark: require('#/img/diversification-level-middle-dark.png') as number,
  },
  {
    fits: (level: number) => level < 0.06,
    light: require('#/img/diversification-level-middle-2-light.png') as number,
    dark: require('#/img/diversification-level-middle-2-dark.png') as number,
  },
  {
    fits: () => true,
    light: require('#/img/diversification-level-low-light.png') as number,
    dark: require('#/img/diversification-level-low-dark.png') as number,
  },
];

/** The end of the scale, unless the platform names a higher level. */
const USUAL_MAXIMUM = 0.07;

/** The angle of the needle at the end of the scale. In the middle of the scale it points upwards. */
const WIDEST_ANGLE = 120;

/**
 * The labels around the arc, from its top down to its ends: which sixths of the scale they name, the width between their
 * outer edges, and how far above the bottom of the gauge they stand.
 */
const LABELS = [
  { sixths: [3], width: 150, raisedBy: 213 },
  { sixths: [2, 4], width: 210, raisedBy: 185 },
  { sixths: [1, 5], width: 314, raisedBy: 105 },
  { sixths: [0, 6], width: 300, raisedBy: 10 },
];

const PICTURE = 264;
const GAUGE_HEIGHT = 200;

const styleBuilder = createStyleBuilder({
  gauge: { alignItems: 'center', height: GAUGE_HEIGHT, marginTop: 35, marginBottom: 35 },
  picture: { position: 'absolute', top: 0, width: PICTURE, height: PICTURE },
  labels: { position: 'absolute', flexDirection: 'row', justifyContent: 'space-between' },
  labels__one: { justifyContent: 'center' },
  label: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_XSMALL,
    color: COLOR_GREY,
    '@theme(dark)': { color: COLOR_BODY },
  },
  label__reached: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY } },
  figures: { flexDirection: 'row', gap: 10 },
  figure: { flex: 1, alignItems: 'center', gap: 5 },
  value: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XLARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  name: {
    ...buildDefaultFontStyle('300'),
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});

/** What the margins of the screen and the gap between the figures take away from the width of their names, in points. */
const AROUND_NAMES = 40;

type Props = {
  max_level: number;
  /** The largest share of the money that depends on one loan. */
  current_level: number;
  /** The number of loans. */
  count: number;
};

/** A gauge that shows how much of the investor's money depends on a single loan. */
export function DiversificationLevel({ max_level, current_level, count }: Props) {
  const styles = styleBuilder.use();
  const { theme } = useThemeContext();
  const maximum = Math.max(max_level, USUAL_MAXIMUM);
  const shown = Math.min(Math.max(current_level, 0), maximum);
  const needle = NEEDLES.find(({ fits }) => fits(shown));
  const angle = WIDEST_ANGLE * ((2 * shown) / maximum - 1);
  const figures = [
    { name: 'Активов в портфеле', value: String(count) },
    { name: 'Уровень диверсификации', value: formatPercent(current_level) },
  ];
  const fontSize = useFittingSize(longestWord(figures.map(({ name }) => name).join(' ')), {
    width: (useWindowDimensions().width - AROUND_NAMES) / figures.length,
    fontSize: FONT_SIZE_SMALL,
  });
  return (
    <>
      {/* Screen readers read the level out below. */}
      <View style={styles.gauge} aria-hidden>
        <Image source={SCALE} style={styles.picture} />
        <Image
          source={needle?.[theme]}
          style={[styles.picture, { transform: [{ rotate: `${angle}deg` }] }]}
          testID="needle"
        />
        {LABELS.map(({ sixths, width, raisedBy }) => (
          <View
            key={raisedBy}
            style={[
              styles.labels,
              sixths.length === 1 && styles.labels__one,
              { width, top: GAUGE_HEIGHT - raisedBy },
            ]}
          >
            {sixths.map((sixth) => {
              const level = (sixth * maximum) / 6;
              return (
                <Text
                  key={sixth}
                  style={[styles.label, level <= shown && styles.label__reached]}
                  allowFontScaling={false}
                >
                  {formatPercentExt(level, { fractionDigits: 1 })}
                </Text>
              );
            })}
          </View>
        ))}
      </View>
      <View style={styles.figures}>
        {figures.map(({ name, value }) => (
          <View key={name} style={styles.figure} accessible>
            <Text style={styles.value}>{value}</Text>
            <Text style={[styles.name, { fontSize }]}>{name}</Text>
          </View>
        ))}
      </View>
    </>
  );
}
