import { View } from 'react-native';

import { draw, soft } from '#/components/icons/Icons/drawing';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { Text } from '#/components/text/Text/Text';
import { AccountType } from '#/state/account/enums';
import { COLOR_GREY_LIGHT, COLOR_OFF_WHITE, COLOR_PREMIUM, COLOR_PRIMARY } from '#/theme';

import { styleBuilder } from './descriptionStyles';

/** A star with four points. */
export const RegularTariffIcon = (color = COLOR_OFF_WHITE) =>
  draw(
    {
      grid: [22, 22],
      shapes: [
        soft(
          'M11 1.5C11.7 7.8 14.2 10.3 20.5 11 14.2 11.7 11.7 14.2 11 20.5 10.3 14.2 7.8 11.7 1.5 11 7.8 10.3 10.3 7.8 11 1.5Z',
          1,
        ),
      ],
    },
    { width: 22, height: 22, color },
  );

/** A crown over a bar. */
export const PremiumTariffIcon = (color = COLOR_OFF_WHITE) =>
  draw(
    {
      grid: [23, 15],
      shapes: [
        soft('M1.5 2 6.5 5.5 11.5 1 16.5 5.5 21.5 2 19.5 10.5H3.5Z', 1),
        soft('M3.5 13.5h16v.5h-16Z', 1),
      ],
    },
    { width: 23, height: 15, color },
  );

type Look = { name: string; icon: typeof RegularTariffIcon; color: string };

const LOOKS: Readonly<Partial<Record<number, Look>>> = {
  [AccountType.Regular]: { name: 'Стандартный', icon: RegularTariffIcon, color: COLOR_PRIMARY },
  [AccountType.Premium]: { name: 'Премиум', icon: PremiumTariffIcon, color: COLOR_PREMIUM },
};

export const getTariffName = (tariff: number) => LOOKS[tariff]?.name;
export const getTariffIcon = (tariff: number) => LOOKS[tariff]?.icon;
export const getTariffBackgroundColor = (tariff: number) => LOOKS[tariff]?.color;

/** The page's header in the tariff's colour. A tariff without one gets a plain header. */
export function TariffHeader({ tariff, isCurrent }: { tariff: number; isCurrent: boolean }) {
  const styles = styleBuilder.use();
  const color = getTariffBackgroundColor(tariff);
  if (!color) {
    return <PageHeader allowBackNavigation />;
  }
  const drawIcon = getTariffIcon(tariff);
  return (
    <PageHeader
      allowBackNavigation
      title={
        <View style={styles.name}>
          <Text style={styles.name_text} accessibilityRole="header">
            {getTariffName(tariff)}
          </Text>
          {drawIcon?.(isCurrent ? COLOR_OFF_WHITE : COLOR_GREY_LIGHT)}
        </View>
      }
      backgroundColor={color}
      backButtonColor={COLOR_OFF_WHITE}
      backButtonBackgroundColor={`${COLOR_OFF_WHITE}20`}
      barStyle="light"
    />
  );
}
