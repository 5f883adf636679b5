import type { ReactNode } from 'react';

/** Whether a text is one figure with "₽" or "%". Split over two lines, a million would look like a thousand. */
export const isAmount = (text: unknown) =>
  typeof text === 'string' && /^[-+\d\s,.]+[₽%]$/.test(text);

/** Keeps "₽", "%" and the units of shortened amounts, such as "млн", on the same line as their figure. */
export const keepUnits = (text: string) => text.replaceAll(/ (?=[₽%]|(тыс|млн|млрд) ₽)/g, '\u00A0');

/** Keeps every amount in a sentence on one line. */
export const keepAmounts = (text: string) =>
  keepUnits(text.replaceAll(/(?<=\d) (?=\d{3}(?!\d))/g, '\u00A0'));

/** Keeps every amount on one line in a text that JSX has put together from several parts. */
export const keepAmountsIn = (content: ReactNode): ReactNode => {
  if (Array.isArray(content)) {
    return content.map(keepAmountsIn);
  }
  return typeof content === 'string' ? keepAmounts(content) : content;
};
