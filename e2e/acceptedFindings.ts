import * as colors from '../src/theme/colors';
import {
  COLOR_FORMER_RATE,
  COLOR_NOTE,
  COLOR_TOAST_DANGER,
  COLOR_TOAST_WARNING,
} from '../src/theme/otherColors';

import type { Finding } from './inspectNewParts';

/**
 * Colours that the design prescribes, although texts in them or on them are hard to read. Each has the lowest contrast
 * that it is meant to come to: a text with less stands on a wrong background.
 */
const PALE_COLORS = {
  /** Of the levels that the needle of a gauge hasn't reached. */
  COLOR_GREY: 1.55,
  /** Of hints, captions, and whatever isn't chosen. */
  COLOR_GREY_DARK: 2.1,
  /** The brand's green, on a light page or a pale shade of itself. On a dark page, texts need the lighter green. */
  COLOR_PRIMARY: 3.55,
  /** Of the phone number to which a code was sent. */
  COLOR_PRIMARY_LIGHT: 2.4,
  /** Of the link that ends a tour. */
  COLOR_BODY: 2.9,
  /** Of the tariffs' names, and behind the name of the investor's manager. */
  COLOR_PREMIUM__DARK: 3.7,
  COLOR_ULTRA: 3.7,
  /** Of the warnings above a form's buttons. */
  COLOR_ADDITIONAL_BLUE_ACCENT: 3,
  /** Of messages, buttons and amounts that tell by their colour how something went. */
  COLOR_SUCCESS: 2.4,
  COLOR_SUCCESS__DARK: 3.7,
  COLOR_WARNING: 1.5,
  COLOR_ERROR: 4.1,
  COLOR_ERROR__DARK: 2.1,
  COLOR_TOAST_DANGER: 3.8,
  /** Of a struck-out rate, beside the one that has replaced it. */
  COLOR_FORMER_RATE: 1.85,
  COLOR_TOAST_WARNING: 1.65,
  /** Of what the menu says of the investor's limit and of the running app. */
  COLOR_NOTE: 3.4,
};

const HEX_CODES = {
  ...colors,
  COLOR_FORMER_RATE,
  COLOR_NOTE,
  COLOR_TOAST_DANGER,
  COLOR_TOAST_WARNING,
};

const paleColors = Object.entries(PALE_COLORS).map(([name, leastContrast]) => ({
  hex: HEX_CODES[name as keyof typeof PALE_COLORS].toLowerCase(),
  leastContrast,
}));

type Exception = {
  rule: string;
  /** Stands in the markup of the elements that are excepted, or in what axe says of them. */
  sign?: string;
  because: string;
};

const EXCEPTIONS: Exception[] = [
  {
    rule: 'aria-allowed-attr',
    sign: 'role="button" aria-selected',
    because: 'phones tell of any button whether it is the chosen one, and browsers only of tabs',
  },
  {
    rule: 'aria-allowed-attr',
    sign: '<div aria-modal',
    because: 'react-native-web leaves a window that another one covers without its role',
  },
  {
    rule: 'label-content-name-mismatch',
    sign: 'aria-label="Убрать фильтр',
    because: 'the "x" before the name of a filter is a sign, and no word',
  },
  {
    rule: 'label-content-name-mismatch',
    sign: 'aria-label="Рейтинг',
    because: 'the titles of the columns stand above the limits for ratings, and not in each row',
  },
  {
    rule: 'label-content-name-mismatch',
    sign: ' новое: ',
    because: 'the name of a badge comes between the text of its button and the number',
  },
  {
    rule: 'label-content-name-mismatch',
    sign: ' месяц',
    because: 'a button for a period has no room for more than "3М", which nobody would say',
  },
  {
    rule: 'link-in-text-block',
    sign: `link text: ${colors.COLOR_PRIMARY_LIGHT.toLowerCase()}`,
    because: 'in the design, only their colour tells links from the text around them',
  },
  {
    rule: 'nested-interactive',
    sign: 'role="radio"',
    because: 'the platform writes the descriptions of strategies, and may put links into them',
  },
  {
    rule: 'scrollable-region-focusable',
    because: 'on phones, fingers and screen readers scroll without a focus',
  },
];

export function isAccepted({ rule, markup, fault, contrast }: Finding): boolean {
  if (contrast) {
    const { fgColor, bgColor, contrastRatio } = contrast;
    return paleColors.some(
      ({ hex, leastContrast }) =>
        (hex === fgColor || hex === bgColor) && contrastRatio >= leastContrast,
    );
  }
  return EXCEPTIONS.some(
    (exception) => exception.rule === rule && (markup + fault).includes(exception.sign ?? ''),
  );
}
