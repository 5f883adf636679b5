import { IconPremium, IconRegular, IconUltra } from '#/components/icons/Icons';
import type { IconComponent } from '#/components/icons/Icons/drawing';
import { AccountType } from '#/state/account/enums';
import {
  COLOR_PREMIUM,
  COLOR_PREMIUM__THEMED,
  COLOR_PREMIUM_TEXT__DARK,
  COLOR_PRIMARY__THEMED,
  COLOR_ULTRA,
  COLOR_ULTRA__THEMED,
  COLOR_ULTRA_TEXT__DARK,
  ThemedStyleValue,
} from '#/theme';

/** The width of the column with the features' titles. */
export const TABLE_CELL_TITLE_WIDTH = 140;
/** The width of each tariff's column. */
export const TABLE_CELL_VALUE_WIDTH = 160;

type TariffConfiguration = {
  /** How far the table is scrolled to the left when it opens for an investor with this tariff. */
  initialScroll: number;
  background: ThemedStyleValue<string>;
  /** The colour of texts that belong to the tariff. */
  text: ThemedStyleValue<string>;
  icon: IconComponent;
};

/** How each tariff looks, wherever it is named. A tariff that this version of the app doesn't know has no entry. */
export const TARIFF_CONFIGURATION_MAP: Readonly<Partial<Record<number, TariffConfiguration>>> = {
  [AccountType.Regular]: {
    initialScroll: 0,
    background: COLOR_PRIMARY__THEMED,
    text: COLOR_PRIMARY__THEMED,
    icon: IconRegular,
  },
  [AccountType.Premium]: {
    initialScroll: TABLE_CELL_VALUE_WIDTH,
    background: COLOR_PREMIUM__THEMED,
    text: new ThemedStyleValue({ light: COLOR_PREMIUM, dark: COLOR_PREMIUM_TEXT__DARK }),
    icon: IconPremium,
  },
  [AccountType.Ultra]: {
    initialScroll: TABLE_CELL_VALUE_WIDTH + TABLE_CELL_TITLE_WIDTH,
    background: COLOR_ULTRA__THEMED,
    text: new ThemedStyleValue({ light: COLOR_ULTRA, dark: COLOR_ULTRA_TEXT__DARK }),
    icon: IconUltra,
  },
};
