/** Whether it is one figure with its unit. Broken over two lines, a million would be read as a thousand. */
export const isAmount = (text: unknown) =>
  typeof text === 'string' && /^[-+\d\s,.]+[₽%]$/.test(text);

/** Keeps "₽" and "%" on the line of their figure. */
export const keepUnits = (text: string) => text.replaceAll(/ (?=[₽%])/g, '\u00A0');
