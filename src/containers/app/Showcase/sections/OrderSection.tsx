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

const RATES = new NumberRangeConfig(0.1, 0.40001, 0.01, { useZeroAsEdges: true });
const TERMS = new NumberRangeConfig(1, 10, 1);
const RATINGS = new OptionsRangeConfig(['AAA+', 'AA', 'BBB', 'B', 'C']);

const toPercent = (rate: unknown) => formatPercentExt(rate as number);

const options = { form: orderHandler } satisfies ConnectOptions;

function Order({ handleSubmit, formSubmitting, formError }: BoundProps<typeof options>) {
  return (
    <>
      <TextInputField name="name" label="Название" />
      <LockableTextInputField name="phone" label="Телефон" />
      <PasswordInputField name="password" label="Пароль" />
      <TextInputField
        name="amount"
        label="Сумма"
        keyboardType="decimal-pad"
        {...FieldAmountValueConverter}
      />
      <IncrementalTextInputField
        name="price"
        label="Цена"
        min={5}
        max={180}
        step={0.1}
        defaultValue={100}
        {...FieldPercentValueConverter}
      />
      <IncrementalTextInputField
        name="count"
        label="Количество"
        min={1}
        align="right"
        chevron
        {...NumberFieldConverter}
      />
      <ShareField name="share" label="Доля" />
      <YearField name="year" label="Год" />
      <PeriodField name="period" label="Период" />
      <DateField name="date" label="Начало" />
      <RangeSliderField
        name="rates"
        label="Ставка"
        rangeOptions={RATES}
        valueLabelMapper={toPercent}
      />
      <RangeSliderField name="ratings" label="Рейтинг" rangeOptions={RATINGS} />
      <RangeSliderField name="term" label="Срок, лет" rangeOptions={TERMS} rangeDisabled />
      <DadataTextInputField name="bank" label="Банк" dadataType={DadataType.Bank} />
      <StrategyField
        name="strategy"
        label="Сбалансированная"
        choice="balanced"
        description="Средний доход при <b>среднем</b> риске"
      />
      <StrategyField
        name="strategy"
        label="Осторожная"
        choice="conservative"
        description="Доход ниже, но и риск меньше"
      />
      <CheckboxInputField
        name="markets"
        checkedValue="all"
        exclusiveValues={['all']}
        label="Все рынки"
      />
      <CheckboxInputField
        name="markets"
        checkedValue="first"
        exclusiveValues={['all']}
        label="Первичный"
      />
      <CheckboxInputField
        name="markets"
        checkedValue="second"
        exclusiveValues={['all']}
        label="Вторичный"
      />
      <InputRow label="Согласен с условиями">
        <SwitchField name="consent" accessibilityLabel="Согласен с условиями" />
      </InputRow>
      <FormAlert error={formError} />
      <Button text="Отправить" loading={formSubmitting} onClick={handleSubmit} />
    </>
  );
}

/** Every control in one form, which the sandbox takes or refuses. */
export const OrderSection = connectFunctionalComponent(Order, options);
