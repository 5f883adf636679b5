/*
 * Builds one long form in which each control is tied to orderHandler by the name that `field`
 * returns. Values, submitting, the busy flag and the form's error come in as props from
 * connectFunctionalComponent, so the component keeps no state of its own. Converters are spread
 * into the numeric fields to translate between the stored value and the text, and the sliders take
 * their scales from constants at module level.
 */
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { Button } from '#/components/buttons/Button/Button';
import { CheckboxInputField } from '#/components/choices/CheckboxInputComponent/CheckboxInputComponent';
import { SwitchField } from '#/components/choices/Switch/Switch';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { LockableTextInputField } from '#/components/inputs/LockableTextInput/LockableTextInput';
import { PasswordInputField } from '#/components/inputs/PasswordInput/PasswordInput';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { IncrementalTextInputField } from '#/components/numbers/IncrementalTextInput/IncrementalTextInput';
import {
  NumberRangeConfig,
  OptionsRangeConfig,
  RangeSliderField,
} from '#/components/slider/RangeSlider';
import {
  DadataTextInputField,
  DadataType,
} from '#/components/suggestions/DadataTextInput/DadataTextInput';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { orderHandler } from '#/state/showcase';
import {
  FieldAmountValueConverter,
  FieldPercentValueConverter,
  NumberFieldConverter,
} from '#/utils/fieldConverters';
import { formatPercentExt } from '#/utils/format';

import { DateField, PeriodField, ShareField, StrategyField, YearField } from './orderFields';

/**
 * The upper limit leaves a little room above 0.4: steps of 0.01 have no exact binary form, so a
 * sum of them can land slightly beside the round number. Whoever changes the range should keep
 * such a margin in mind.
 */
const RATES = new NumberRangeConfig(0.1, 0.40001, 0.01, { useZeroAsEdges: true });
/**
 * Whole numbers need no such margin. As with the other scales, one instance is made at load time,
 * so each render hands the slider the same object.
 */
const TERMS = new NumberRangeConfig(1, 10, 1);
/**
 * The ratings are strings, so their place on the scale comes from the order of this array, not
 * from their text.
 */
const RATINGS = new OptionsRangeConfig(['AAA+', 'AA', 'BBB', 'B', 'C']);

/**
 * The cast is not checked at run time, so this mapper fits only a slider with numeric values. It
 * is given to the rates slider alone.
 */
const toPercent = (rate: unknown) => formatPercentExt(rate as number);

const options = { form: orderHandler } satisfies ConnectOptions;

/**
 * Several controls may share one name and so edit one value. The two StrategyField items both use
 * 'strategy' and differ in `choice`; the three checkboxes all use 'markets' and differ in
 * `checkedValue`. The checkboxes also repeat the same exclusiveValues, and a fourth one would need
 * that list too, or it would follow a different rule from its neighbours.
 */
function Order({ field, handleSubmit, formBusy, formAlert }: BoundProps<typeof options>) {
  // The price's default of 100 lies within its limits of 5 and 180. The switch has its visible
  // label on the surrounding InputRow, so the same words are repeated as its accessibility label.
  // The form's own error is shown right above the button, close to where the order is submitted.
  return (
    <>
      <TextInputField name={field('name')} label="Название" />
      <LockableTextInputField name={field('phone')} label="Телефон" />
      <PasswordInputField name={field('password')} label="Пароль" />
      <TextInputField
        name={field('amount')}
        label="Сумма"
        keyboardType="decimal-pad"
        {...FieldAmountValueConverter}
      />
      <IncrementalTextInputField
        name={field('price')}
        label="Цена"
        min={5}
        max={180}
        step={0.1}
        defaultValue={100}
        {...FieldPercentValueConverter}
      />
      <IncrementalTextInputField
        name={field('count')}
        label="Количество"
        min={1}
        align="right"
        chevron
        {...NumberFieldConverter}
      />
      <ShareField name={field('share')} label="Доля" />
      <YearField name={field('year')} label="Год" />
      <PeriodField name={field('period')} label="Период" />
      <DateField name={field('date')} label="Начало" />
      <RangeSliderField
        name={field('rates')}
        label="Ставка"
        rangeOptions={RATES}
        valueLabelMapper={toPercent}
      />
      <RangeSliderField name={field('ratings')} label="Рейтинг" rangeOptions={RATINGS} />
      <RangeSliderField name={field('term')} label="Срок, лет" rangeOptions={TERMS} rangeDisabled />
      <DadataTextInputField name={field('bank')} label="Банк" dadataType={DadataType.Bank} />
      <StrategyField
        name={field('strategy')}
        label="Сбалансированная"
        choice="balanced"
        description="Средний доход при <b>среднем</b> риске"
      />
      <StrategyField
        name={field('strategy')}
        label="Осторожная"
        choice="conservative"
        description="Доход ниже, но и риск меньше"
      />
      <CheckboxInputField
        name={field('markets')}
        checkedValue="all"
        exclusiveValues={['all']}
        label="Все рынки"
      />
      <CheckboxInputField
        name={field('markets')}
        checkedValue="first"
        exclusiveValues={['all']}
        label="Первичный"
      />
      <CheckboxInputField
        name={field('markets')}
        checkedValue="second"
        exclusiveValues={['all']}
        label="Вторичный"
      />
      <InputRow label="Согласен с условиями">
        <SwitchField name={field('consent')} accessibilityLabel="Согласен с условиями" />
      </InputRow>
      <FormAlert error={formAlert} />
      <Button text="Отправить" loading={formBusy} onClick={handleSubmit} />
    </>
  );
}

/** A form with every control. The sandbox accepts or refuses what it sends. */
export const OrderSection = connectFunctionalComponent(Order, options);
