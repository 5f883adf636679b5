import { currentDay, dateOf, dayOf } from './ledger';
import { round } from './loans';

/** How much each index grows in a year, and how far it swings. */
const INDICES = {
  platform: { growth: 0.19, swing: 0.004 },
  IMOEX: { growth: 0.06, swing: 0.09 },
  MCFTR: { growth: 0.13, swing: 0.09 },
  CBOND: { growth: 0.1, swing: 0.012 },
  CBONDS_RU_HIGH_YIELD: { growth: 0.15, swing: 0.02 },
};

export type IndexName = keyof typeof INDICES;

export const isIndex = (name: string): name is IndexName => Object.hasOwn(INDICES, name);

const levelOn = (day: number, { growth, swing }: (typeof INDICES)[IndexName]) =>
  Math.exp(
    (growth * day) / 365 +
      swing * (Math.sin(day / 61) + Math.sin(day / 17) / 3 + Math.sin(day / 5) / 8),
  );

const isWeekend = (day: number) => (day + 3) % 7 > 4;

type Level = { date: string; level: number };

/** The points of an index. It stands at 100 on the first day. */
export function countFrom(levels: readonly Level[]) {
  const base = levels[0]?.level ?? 1;
  return levels.map(({ date, level }, idx) => ({
    idx,
    date,
    value: round((100 * level) / base),
    rate: round(level / base - 1, 4),
  }));
}

/** The points of an index since a day. Only the platform works at weekends. */
export function indexSince(name: IndexName, date: string) {
  const levels: Level[] = [];
  for (let day = dayOf(date); day <= currentDay(); day += 1) {
    if (name === 'platform' || !isWeekend(day)) {
      levels.push({ date: dateOf(day), level: levelOn(day, INDICES[name]) });
    }
  }
  return countFrom(levels);
}
