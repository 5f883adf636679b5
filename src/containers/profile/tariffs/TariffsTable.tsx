import { useEffect, useRef, type ReactNode } from 'react';
import { Animated, View, type ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import type { ProfileTariff } from '#/api/profile';
import { Link } from '#/components/text/Link/Link';
import { longestWord, useFittingSize, useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';
import { getAccountTypeName } from '#/state/account/enums';
import { FONT_SIZE_XSMALL, useThemeContext } from '#/theme';

import { CELL_HEIGHT, HEADER_HEIGHT, styleBuilder, TITLE_WIDTH } from './styles';
import { renderRowTariffCell, type TariffRow } from './tableRows';
import { TARIFF_CONFIGURATION_MAP } from './tariffConfiguration';

type RowProps = {
  index: number;
  /** Height with letters of the usual size. Larger letters make the row higher, by the same in both parts of the table. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A row of the table, or the part of it in one column. Every other row is a little darker. */
export function ProfileTariffsRowContainer({
  index,
  height = CELL_HEIGHT,
  style,
  children,
}: RowProps) {
  const styles = styleBuilder.use();
  const scale = useFontScale();
  return (
    <View
      style={[
        styles.row,
        index % 2 === 0 ? styles.row__even : styles.row__odd,
        { height: height * scale },
        style,
      ]}
    >
      {children}
    </View>
  );
}

/** With letters of the usual size, longer titles may be cut off after two lines. */
const MAX_TITLE_LENGTH = 28;

function FeatureTitle({ title }: { title: string }) {
  const styles = styleBuilder.use();
  const isCut = title.length * useFontScale() > MAX_TITLE_LENGTH;
  const fontSize = useFittingSize(longestWord(title), {
    width: TITLE_WIDTH,
    fontSize: FONT_SIZE_XSMALL,
  });
  const text = (
    <Text
      style={[styles.title, { fontSize, lineHeight: fontSize * 1.25 }]}
      numberOfLines={2}
      ellipsizeMode="tail"
    >
      {title}
    </Text>
  );
  return isCut ? (
    <Tooltip title={title} detached spotMargin={6}>
      {text}
    </Tooltip>
  ) : (
    text
  );
}

type ColumnProps = { tariff: ProfileTariff; rows: readonly TariffRow[]; isCurrent: boolean };

function TariffColumn({ tariff, rows, isCurrent }: ColumnProps) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const look = TARIFF_CONFIGURATION_MAP[tariff.type];
  const textColor = look && choose(look.text);
  return (
    <View style={styles.column}>
      <ProfileTariffsRowContainer
        index={0}
        height={HEADER_HEIGHT}
        style={[styles.header, { backgroundColor: look && choose(look.background) }]}
      >
        <Text style={styles.header_name}>{getAccountTypeName(tariff.type)}</Text>
        {look?.icon({})}
        {isCurrent && (
          <View style={styles.badge}>
            <Text style={styles.badge_text}>Активно</Text>
          </View>
        )}
      </ProfileTariffsRowContainer>
      {rows.map((row) => (
        <ProfileTariffsRowContainer key={row.number} index={row.number} style={styles.cell}>
          {renderRowTariffCell(row, tariff)}
        </ProfileTariffsRowContainer>
      ))}
      <ProfileTariffsRowContainer index={rows.length + 1} style={styles.cell}>
        <Link href={tariff.rules_url ?? undefined} textStyle={[styles.terms, { color: textColor }]}>
          Подробнее
        </Link>
        <View style={[styles.terms_bar, { backgroundColor: textColor }]} />
      </ProfileTariffsRowContainer>
    </View>
  );
}

type TableProps = {
  tariffs: readonly ProfileTariff[];
  rows: readonly TariffRow[];
  accountType: number | undefined;
  /** Follows how far the tariffs are scrolled to the left. */
  offset: Animated.Value;
  /** False while the table goes on below, in the row of buttons. */
  isWhole: boolean;
};

/** The tariffs side by side. The titles of the features stay in place while the tariffs scroll. */
export function TariffsTable({ tariffs, rows, accountType = 0, offset, isWhole }: TableProps) {
  const styles = styleBuilder.use();
  const scroll = useRef<ScrollView>(null);
  const x = TARIFF_CONFIGURATION_MAP[accountType]?.initialScroll ?? 0;
  const showOwnTariff = () => scroll.current?.scrollTo({ x, animated: false });
  useEffect(() => scroll.current?.scrollTo({ x, animated: false }), [x]);
  return (
    <View style={[styles.table, isWhole && styles.table__whole]}>
      <View style={styles.titles}>
        <ProfileTariffsRowContainer index={0} height={HEADER_HEIGHT} />
        {rows.map(({ title, number }) => (
          <ProfileTariffsRowContainer key={number} index={number} style={styles.titleCell}>
            <FeatureTitle title={title} />
          </ProfileTariffsRowContainer>
        ))}
        <ProfileTariffsRowContainer index={rows.length + 1} style={styles.titleCell}>
          <Text style={styles.title}>Полные условия тарифов</Text>
        </ProfileTariffsRowContainer>
      </View>
      <Animated.ScrollView
        ref={scroll}
        horizontal
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: offset } } }], {
          useNativeDriver: HAS_NATIVE_DRIVER,
        })}
        onContentSizeChange={showOwnTariff}
      >
        {tariffs.map((tariff) => (
          <TariffColumn
            key={tariff.type}
            tariff={tariff}
            rows={rows}
            isCurrent={tariff.type === accountType}
          />
        ))}
      </Animated.ScrollView>
    </View>
  );
}
