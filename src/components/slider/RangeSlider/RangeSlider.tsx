import { memo, useContext, useMemo, useState, type ReactNode } from 'react';
import { View } from 'react-native';

import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import {
  ScrollContext,
  type ScrollContextValue,
} from '#/components/pages/ScrollContext/ScrollContext';
import { longestWord, useTextWidth } from '#/components/text/Text/fitting';
import { renderStringOrComponent } from '#/components/text/Text/renderStringOrComponent';
import { Text } from '#/components/text/Text/Text';
import { FONT_SIZE_SMALL } from '#/theme';

import type { Positions } from './hold';
import type { RangeConfig } from './rangeConfigs';
import { RangeView } from './RangeView';
import { styleBuilder } from './styles';

type ValueText = string | number;

export type RangeSliderProps = {
  /** With two thumbs the value is a list of two. */
  input: { value: unknown; onChange?(value: unknown): void };
  rangeOptions: RangeConfig;
  /** Whether there is one thumb instead of two. */
  rangeDisabled?: boolean;
  disabled?: boolean;
  label?: string;
  valueLabelMapper?(value: unknown): ValueText;
  /** Builds the text of the whole value from what is chosen: one value, or a list of two. */
  valueLabelRender?(value: unknown, mapper: (value: unknown) => ValueText): ReactNode;
};

const asItIs = (value: unknown) => value as ValueText;

/** Compares by `==`, because a field may hold a number as text. */
const isSame = (one: unknown, other: unknown) =>
  Array.isArray(one) && Array.isArray(other)
    ? one.every((item, index) => item == other[index])
    : one == other;

/** Chooses a value, or a range of values, by thumbs on a rail. The page doesn't scroll while a thumb is held. */
export function RangeSlider(props: RangeSliderProps) {
  const [{ setScrollEnable }] = useState(useContext(ScrollContext));
  return <Slider {...props} setScrollEnable={setScrollEnable} />;
}

/** Memoised, because `ScrollContext` changes whenever the page's scrolling is switched off or on. */
const Slider = memo(function Slider({
  input,
  rangeOptions,
  rangeDisabled = false,
  disabled = false,
  label = '',
  valueLabelMapper: mapper = asItIs,
  valueLabelRender,
  setScrollEnable,
}: RangeSliderProps & Pick<ScrollContextValue, 'setScrollEnable'>) {
  const styles = styleBuilder.use();
  const [lower, upper] = endsOf(input.value, rangeDisabled);
  const minWidth = useTextWidth(longestWord(label), FONT_SIZE_SMALL);

  function valueAt({ low, high }: Positions) {
    const start = rangeOptions.toValue(low, 'min');
    return rangeDisabled ? start : [start, rangeOptions.toValue(high, 'max')];
  }

  function report(positions: Positions, reported?: Positions) {
    const value = valueAt(positions);
    if (!isSame(value, reported ? valueAt(reported) : input.value)) {
      input.onChange?.(value);
    }
  }

  function buildValueText() {
    const start = rangeOptions.normalizeValue(lower, 'min');
    const value = rangeDisabled ? start : [start, rangeOptions.normalizeValue(upper, 'max')];
    if (valueLabelRender) {
      return valueLabelRender(value, mapper);
    }
    return Array.isArray(value) ? value.map((end) => mapper(end)).join(' - ') : mapper(value);
  }

  return (
    <View style={styles.slider}>
      <View style={styles.header}>
        <View style={styles.header_row}>
          {label ? <Text style={[styles.label, { minWidth }]}>{label}</Text> : null}
          {renderStringOrComponent(buildValueText(), [
            styles.value,
            Boolean(label) && styles.value__beside_label,
          ])}
        </View>
      </View>
      <RangeView
        scale={rangeOptions}
        low={rangeOptions.toStep(lower, 'min')}
        high={rangeOptions.toStep(upper, 'max')}
        isSingle={rangeDisabled}
        isDisabled={disabled}
        name={label}
        textAt={(position) => mapper(rangeOptions.toValue(position))}
        onMove={report}
        setScrollEnable={setScrollEnable}
      />
    </View>
  );
});

/** Returns the values of both ends. There are none in a field that was never filled in, which holds no list. */
function endsOf(value: unknown, isSingle: boolean): readonly unknown[] {
  if (isSingle) {
    return [value, value];
  }
  return Array.isArray(value) ? value : [];
}

type BoundProps = Omit<RangeSliderProps, 'input'> &
  Pick<BoundFieldProps, 'value' | 'onChange' | 'error' | 'touched'>;

function BoundRangeSlider({ value, onChange, error, touched, ...props }: BoundProps) {
  const input = useMemo(() => ({ value, onChange }), [value, onChange]);
  return (
    <>
      <RangeSlider {...props} input={input} />
      <FormAlert error={touched ? error : undefined} />
    </>
  );
}

export const RangeSliderField = connectToField(BoundRangeSlider);
