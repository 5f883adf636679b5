import type { Numeric } from '#/utils/format';

/** How much of a bar is filled, from 0 to 1. A larger value fills it all, and one that isn't a number fills nothing. */
export function filledPart(value: Numeric): number {
  const part = Number(value);
  return Number.isFinite(part) ? Math.min(Math.max(part, 0), 1) : 0;
}

export const filledPercent = (value: Numeric) => Math.round(filledPart(value) * 100);

export const fillWidth = (value: Numeric) => `${filledPercent(value)}%` as const;

/** Lets screen readers tell what a bar shows, and how far it is filled. */
export const describeFill = (value: Numeric, name = 'Прогресс') =>
  ({
    accessible: true,
    accessibilityRole: 'progressbar',
    accessibilityLabel: name,
    'aria-valuemin': 0,
    'aria-valuemax': 100,
    'aria-valuenow': filledPercent(value),
  }) as const;
