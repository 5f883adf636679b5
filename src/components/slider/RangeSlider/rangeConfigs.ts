/** Which end of the scale a value belongs to: a single value, and the lower one of two, belong to "min". */
export type RangeEdge = 'min' | 'max';

/** The scale on which thumbs move. It translates between their positions and the values of a field. */
export type RangeConfig = {
  min: number;
  max: number;
  step: number;
  /** Turns a field's value into the one that is shown. */
  normalizeValue(value: unknown, edge?: RangeEdge): unknown;
  toValue(position: number, edge?: RangeEdge): unknown;
  toStep(value: unknown, edge?: RangeEdge): number;
};

type NumberRangeOptions = {
  /** Whether the value 0 stands for no limit, at either end. */
  useZeroAsEdges?: boolean;
};

/** A position this close to an end counts as the end. Some scales end slightly beyond their last step. */
const EDGE_WIDTH = 0.001;

export class NumberRangeConfig implements RangeConfig {
  private readonly isZeroEdge: boolean;

  constructor(
    readonly min: number,
    readonly max: number,
    readonly step: number,
    { useZeroAsEdges = false }: NumberRangeOptions = {},
  ) {
    this.isZeroEdge = useZeroAsEdges;
  }

  normalizeValue(value: unknown, edge: RangeEdge = 'min') {
    return this.isZeroEdge && value === 0 ? this[edge] : value;
  }

  toValue(position: number, edge?: RangeEdge) {
    const isAtEdge = edge !== undefined && Math.abs(this[edge] - position) < EDGE_WIDTH;
    return this.isZeroEdge && isAtEdge ? 0 : position;
  }

  toStep(value: unknown, edge: RangeEdge = 'min') {
    const number = Number.parseFloat(String(this.normalizeValue(value, edge)));
    return Number.isFinite(number) ? number : this[edge];
  }
}

export class OptionsRangeConfig implements RangeConfig {
  readonly min = 0;
  readonly max: number;
  readonly step = 1;

  constructor(private readonly options: readonly unknown[] = []) {
    this.max = Math.max(options.length - 1, 0);
  }

  /** A missing value is shown as the end at which its thumb stands. */
  normalizeValue(value: unknown, edge: RangeEdge = 'min') {
    return value ?? this.options[this[edge]];
  }

  toValue(index: number) {
    return this.options[index] ?? this.min;
  }

  toStep(value: unknown, edge: RangeEdge = 'min') {
    const index = this.options.indexOf(value);
    return index < 0 ? this[edge] : index;
  }
}
