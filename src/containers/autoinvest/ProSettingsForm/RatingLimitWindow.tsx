/*
 * Shows a modal window for the limits of one rating, with rows of pickers on Android and with
 * wheels and a slider elsewhere. It doesn't keep the choices itself: both bodies read them from
 * limit and report partial changes through onChange, which the owner merges and passes back. The
 * lists come from buildValuesList, and each change of a rate goes through setLowestRate or
 * setHighestRate, so that the two ends can't cross. Saving and closing are left to the owner, too.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';

import type { AutoInvestRatingLimit, Range } from '#/api/autoinvest';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { DefaultPicker } from '#/components/choices/ModalPicker/ModalPicker';
import { RangeSlider } from '#/components/slider/RangeSlider';
import { Modal } from '#/components/windows/Modal/Modal';
import { os } from '#/platform/os';
import { RATINGS_MAP } from '#/utils/ratings';

import {
  openRangeRender,
  percentLabelMapper,
  percentLabelMapperWithUnlimited,
} from '../Ranges/texts';
import { PickerRow, toNumber, type NumberPickerProps } from '../SettingsForm/PickerRow';

import { AutoinvestRatingSettingHeader } from './AutoinvestRatingSetting';
import { buildValuesList, RATES, setHighestRate, setLowestRate, USUAL_PART } from './ratingLimits';
import { sheetStyleBuilder } from './styles';

/**
 * Zero at either end means no bound there. One shared constant, because a new array on each render
 * would defeat the useMemo of the slider's input.
 */
const OPEN: Range = [0, 0];

type BodyProps = {
  /** What the investor has chosen so far. */
  limit: AutoInvestRatingLimit;
  /**
   * Gets only the fields that have changed. The owner must merge them into the limit, or the other
   * choices would be lost.
   */
  onChange: (change: Partial<AutoInvestRatingLimit>) => void;
};

/**
 * Each rate has a picker of its own, but both report the whole pair, as one end may push the
 * other: with [0.3, 0.35], a lowest rate of 0.4 gives [0.4, 0.41]. A picker without a value counts
 * as 0, which is an open end.
 */
function AutoinvestRatingSettingsAndroid({ limit, onChange }: BodyProps) {
  // Built once per mount. A saved rate such as 0.155, which isn't a regular step, therefore stays
  // on offer after another one has been chosen.
  const [lists] = useState(() => buildValuesList(limit));
  const rates = limit.interest_rate_level ?? OPEN;
  return (
    <View>
      <PickerRow
        title="Относительный максимум"
        items={lists.parts}
        value={limit.max_part ?? USUAL_PART}
        onChange={(max_part) => onChange({ max_part })}
      />
      <PickerRow
        title="Абсолютный максимум"
        items={lists.amounts}
        value={limit.max_amount}
        onChange={(max_amount) => onChange({ max_amount })}
      />
      <PickerRow
        title="Минимальная ставка"
        items={lists.lowestRates}
        value={rates[0]}
        onChange={(rate) => onChange({ interest_rate_level: setLowestRate(rates, rate ?? 0) })}
      />
      <PickerRow
        title="Максимальная ставка"
        items={lists.highestRates}
        value={rates[1]}
        onChange={(rate) => onChange({ interest_rate_level: setHighestRate(rates, rate ?? 0) })}
      />
      <PickerRow
        title="Максимальная срочность"
        items={lists.durations}
        value={limit.max_duration ?? 0}
        onChange={(max_duration) => onChange({ max_duration })}
      />
    </View>
  );
}

/**
 * One column of the iOS body. Its title isn't drawn, as the header above the wheels shows it, so
 * it is given to screen readers as a label.
 */
function Wheel({ title, items, value, onChange }: NumberPickerProps) {
  const styles = sheetStyleBuilder.use();
  return (
    <View style={styles.wheel}>
      <DefaultPicker
        items={items}
        selectedValue={value}
        onValueChange={(chosen) => onChange(toNumber(chosen))}
        itemStyle={styles.wheel_item}
        accessibilityLabel={title}
      />
    </View>
  );
}

const rateTextOf = percentLabelMapperWithUnlimited(RATES);
const formatInterestLevels = openRangeRender(RATES, percentLabelMapper, 'Без ограничений');

/**
 * The header leaves out the rating and the rates, so three titles remain. The wheels must keep the
 * order of those titles: relative maximum, absolute maximum, term.
 */
function AutoinvestRatingSettingsIos({ limit, onChange }: BodyProps) {
  const styles = sheetStyleBuilder.use();
  const [lists] = useState(() => buildValuesList(limit));
  const { interest_rate_level: rates = OPEN } = limit;
  // The slider gets the same object until the rates or onChange change. This only helps while the
  // owner passes a stable onChange.
  const input = useMemo(
    () => ({
      value: rates,
      onChange: (chosen: unknown) => {
        const [lowest, highest] = chosen as Range;
        // The slider reports both ends at once, and the highest is applied to the result of the
        // lowest. If both ends of [0.3, 0.35] meet at 0.33, the first step gives [0.33, 0.35] and
        // the second [0.32, 0.33], so one step remains between them.
        const next = setHighestRate(setLowestRate(rates, lowest), highest);
        onChange({ interest_rate_level: next });
      },
    }),
    [onChange, rates],
  );
  return (
    <View>
      <AutoinvestRatingSettingHeader disableRatingColumn disableInterestRateColumn />
      <View style={styles.wheels}>
        <Wheel
          title="Относительный максимум"
          items={lists.parts}
          value={limit.max_part ?? USUAL_PART}
          onChange={(max_part) => onChange({ max_part })}
        />
        <Wheel
          title="Абсолютный максимум"
          items={lists.amounts}
          value={limit.max_amount}
          onChange={(max_amount) => onChange({ max_amount })}
        />
        <Wheel
          title="Максимальная срочность"
          items={lists.durations}
          value={limit.max_duration ?? 0}
          onChange={(max_duration) => onChange({ max_duration })}
        />
      </View>
      <RangeSlider
        label="Диапазон ставок"
        input={input}
        rangeOptions={RATES}
        valueLabelMapper={rateTextOf}
        valueLabelRender={formatInterestLevels}
      />
    </View>
  );
}

type Props = BodyProps & { isOpen: boolean; onClose: () => void; onSave: () => void };

/** The window in which the limits for one rating are changed. Nothing is saved before the whole form is. */
export function RatingLimitWindow({ isOpen, onClose, onSave, ...body }: Props) {
  // Both bodies are defined at module level, so Body stays the same component between renders. One
  // created here would be mounted anew each time and would rebuild its lists.
  const Body = os() === 'android' ? AutoinvestRatingSettingsAndroid : AutoinvestRatingSettingsIos;
  return (
    <Modal
      isOpen={isOpen}
      onClose={onClose}
      title={`Точная настройка рейтинга ${RATINGS_MAP[body.limit.rating]}`}
    >
      <Body {...body} />
      <ButtonsList wide>
        <Button type="secondary" text="Отмена" onClick={onClose} />
        <Button text="Сохранить" onClick={onSave} />
      </ButtonsList>
    </Modal>
  );
}
