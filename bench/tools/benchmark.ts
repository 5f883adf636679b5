/** What some part of the app costs, and a baseline for it. Both are measured in the same run and the same unit. */
export type Costs = {
  ours: number;
  baseline: number;
  /** Printed below the result. */
  note?: string;
};

export type Benchmark = {
  name: string;
  /** The highest ratio of `ours` to `baseline` that passes. */
  limit: number;
  measure(): Promise<Costs>;
};

export const ratioOf = ({ ours, baseline }: Costs) => ours / baseline;

/**
 * Measures both sides in every round, and returns the round whose ratio lies in the middle. Other work of the machine
 * slows both sides of a round about alike, so their ratio is steadier than either time.
 */
export async function middleRound(rounds: number, measure: () => Promise<Costs>): Promise<Costs> {
  const all: Costs[] = [];
  for (let round = 0; round < rounds; round += 1) {
    // Rounds run one after the other, because side by side they would slow each other down.
    all.push(await measure());
  }
  const sorted = all.toSorted((one, other) => ratioOf(one) - ratioOf(other));
  return sorted[Math.floor(rounds / 2)] as Costs;
}
