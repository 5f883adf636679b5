/** What something of ours costs beside a baseline measured in the same run, both in the same unit. */
export type Costs = {
  ours: number;
  baseline: number;
  /** Told beside the figure. */
  note?: string;
};

export type Benchmark = {
  name: string;
  /** How many times the baseline ours may cost. */
  limit: number;
  measure(): Promise<Costs>;
};

export const ratioOf = ({ ours, baseline }: Costs) => ours / baseline;

/**
 * Measures both sides in turn and gives the round whose ratio lies in the middle. Whatever else the machine does slows
 * the two sides of one round about alike, so their ratio is steadier than either time, and a hiccup spoils one round only.
 */
export async function middleRound(rounds: number, measure: () => Promise<Costs>): Promise<Costs> {
  const all: Costs[] = [];
  for (let round = 0; round < rounds; round += 1) {
    // One after the other: side by side they would disturb each other.
    all.push(await measure());
  }
  const sorted = all.toSorted((one, other) => ratioOf(one) - ratioOf(other));
  return sorted[Math.floor(rounds / 2)] as Costs;
}
