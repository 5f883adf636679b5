import { useMemo, useState } from 'react';
import { View } from 'react-native';

import {
  NumberRangeConfig,
  OptionsRangeConfig,
  RangeSlider,
  type RangeSliderProps,
} from '#/components/slider/RangeSlider';
import { Modal } from '#/components/windows/Modal/Modal';
import { buildRange } from '#/utils/lists';

import { Action, Line } from '../parts';
import { styleBuilder } from '../styles';

const RATINGS = ['AAA', 'AA', 'A', 'BBB', 'BB', 'B', 'CCC', 'CC', 'C'].flatMap((rating) => [
  `${rating}+`,
  rating,
]);

const ratings = new OptionsRangeConfig(RATINGS);
const rate = new NumberRangeConfig(0.1, 0.40001, 0.01, { useZeroAsEdges: true });
const months = new NumberRangeConfig(0, 37, 1, { useZeroAsEdges: true });
const share = new NumberRangeConfig(0.005, 0.05, 0.0001);
const amount = new NumberRangeConfig(1000, 10000000, 1000);
const years = new NumberRangeConfig(1, 10, 1);
const durations = new OptionsRangeConfig([...buildRange(1, 36), 0]);

const toPercent = (value: number) => `${Number((value * 100).toFixed(2))}%`;
const toRoubles = (value: number) => `${value.toLocaleString('ru-RU')} ₽`;
const toMonths = (value: number) => (value === 0 || value === 37 ? 'без срока' : `${value} мес.`);

type Props = Omit<RangeSliderProps, 'input'> & { initial: unknown };

function Example({ initial, ...props }: Props) {
  const [value, onChange] = useState(initial);
  const input = useMemo(() => ({ value, onChange }), [value]);
  return (
    <View>
      <RangeSlider {...props} input={input} />
      <Line>{JSON.stringify(value)}</Line>
    </View>
  );
}

function SheetExample() {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Action title="Ползунок в шторке" onPress={() => setOpen(true)} />
      <Modal isOpen={isOpen} onClose={() => setOpen(false)} title="Ставка">
        <Example initial={[0, 0]} rangeOptions={rate} label="Ставка" valueLabelMapper={toPercent} />
      </Modal>
    </>
  );
}

export function SliderSection() {
  return (
    <View style={styleBuilder.use().example}>
      <SheetExample />
      <Example initial={['AAA+', 'C']} rangeOptions={ratings} label="Рейтинг" />
      <Example
        initial={[0, 0]}
        rangeOptions={rate}
        label="Процентная ставка"
        valueLabelMapper={toPercent}
      />
      <Example initial={[0, 0]} rangeOptions={months} />
      <Example
        initial={[12, 12]}
        rangeOptions={months}
        label="Срок займа"
        valueLabelRender={([from, to]: [number, number]) => `от ${from} до ${to} месяцев`}
      />
      <Example
        initial={0.0123}
        rangeDisabled
        rangeOptions={share}
        label="Доля одного заёмщика в портфеле, не больше"
        valueLabelMapper={toPercent}
      />
      <Example
        initial={1000000}
        rangeDisabled
        rangeOptions={amount}
        label="Начальная сумма"
        valueLabelMapper={toRoubles}
      />
      <Example initial={3} rangeDisabled rangeOptions={years} label="Лет" />
      <Example
        initial={0}
        rangeDisabled
        rangeOptions={durations}
        label="Срок"
        valueLabelMapper={toMonths}
      />
      <Example
        disabled
        initial={[0.15, 0.3]}
        rangeOptions={rate}
        label="Недоступно"
        valueLabelMapper={toPercent}
      />
      <Example disabled rangeDisabled initial={5} rangeOptions={years} />
    </View>
  );
}
