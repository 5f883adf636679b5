/**
 * Rounds an amount to kopecks. Products of fractions aren't exact: 105.25 × 0.94 gives 98.93499999999999, which would
 * come to a kopeck less than the 98.935 that it is. So the error is removed first.
 */
export const roundToCurrency = (value: number) =>
  Math.round(Number((value * 100).toFixed(6))) / 100;
