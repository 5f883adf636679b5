/*
 * Binds a form field to a range slider with the shared risk scale and its labels. It passes no
 * format or parse of its own, unlike TermField, so the field and RISK_LEVEL_OPTIONS have to use
 * the same values.
 */
import { RangeSliderField } from '#/components/slider/RangeSlider';
import type { FieldName } from '#/state/framework';

import { RISK_LEVEL_OPTIONS } from '../Ranges/scales';
import { fromToLabelRender, RISK_LEVEL_LABEL_MAPPER } from '../Ranges/texts';

type Props = { name: FieldName; disabled: boolean };

/** Chooses the ratings of the companies that autoinvest lends to. */
export const RatingsField = (props: Props) => (
  <RangeSliderField
    {...props}
    label="Уровень риска"
    rangeOptions={RISK_LEVEL_OPTIONS}
    valueLabelMapper={RISK_LEVEL_LABEL_MAPPER}
    valueLabelRender={fromToLabelRender}
  />
);
