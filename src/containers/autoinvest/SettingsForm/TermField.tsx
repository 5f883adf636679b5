import type { Range } from '#/api/autoinvest';
import { OptionsRangeConfig, RangeSliderField } from '#/components/slider/RangeSlider';
import type { FieldName } from '#/state/framework';
import { buildRange } from '#/utils/lists';

import { LONGEST_TERM } from '../Ranges/scales';
import { DURATION_LABEL_MAPPER, durationLabelRender } from '../Ranges/texts';

/** The last step stands for terms of any length. */
const TERMS = new OptionsRangeConfig([...buildRange(1, LONGEST_TERM), 0]);

// Only the upper end can be open. A lower one of 0 would put both thumbs on the last step.
const format = (value: unknown) => {
  const [from, to] = (value ?? []) as Partial<Range>;
  return [from || 1, to];
};
const parse = (value: unknown) => {
  const [from, to] = value as Range;
  return [from || LONGEST_TERM, to];
};

type Props = { name: FieldName; label: string; disabled: boolean };

/** Chooses the terms of loans in months. */
export const TermField = (props: Props) => (
  <RangeSliderField
    {...props}
    rangeOptions={TERMS}
    valueLabelMapper={DURATION_LABEL_MAPPER}
    valueLabelRender={durationLabelRender}
    format={format}
    parse={parse}
  />
);
