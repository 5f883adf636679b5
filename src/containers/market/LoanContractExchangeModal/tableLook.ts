/** The look of all tables in the order window. They take as little height as possible. */
export const TABLE = {
  compact: true,
  noPadding: true,
  noBackground: true,
  noBorder: true,
  noMargin: true,
  boldValues: true,
  alignValuesToRight: true,
} as const;
