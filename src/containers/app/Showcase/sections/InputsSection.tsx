/*
 * Shows text inputs side by side in their variations: numeric fields with converters, plain fields
 * in different states, and fields with a password or a lock. Most of them go through the local
 * Input wrapper, which keeps the typed value so that the examples can be edited without a form.
 * Two form alerts, an error and a warning, close the section.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PhoneIcon } from '#/components/icons/Icons';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { LockableTextInput } from '#/components/inputs/LockableTextInput/LockableTextInput';
import { PasswordInput } from '#/components/inputs/PasswordInput/PasswordInput';
import { TextInput, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import { Link } from '#/components/text/Link/Link';
import { FieldAmountValueConverter, FieldPercentValueConverter } from '#/utils/fieldConverters';

import { Line } from '../parts';

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
});

/**
 * Uses the passed value only as the starting one, since useState ignores its argument after the
 * first render. The local value and onChange come after the spread, so they win over anything in
 * props. A field without a value starts as undefined.
 */
function Input({ value: initial, ...props }: TextInputProps) {
  const [value, setValue] = useState(initial);
  return <TextInput {...props} value={value} onChange={setValue} />;
}

/**
 * Long on purpose of layout: it is shown as an error under a field and also fills the multiline
 * field.
 */
const ERROR = 'Сумма больше той, что есть на счёте. Пополните счёт или введите сумму поменьше';

/**
 * Each converter is spread last, so its keys override props of the same name written before it.
 * The first field has no value, which leaves room for its placeholder.
 */
function Amounts() {
  return (
    <View>
      <Input
        label="Сумма"
        keyboardType="decimal-pad"
        placeholder="от 100"
        {...FieldAmountValueConverter}
      />
      <Input
        label="Сумма займа"
        value={1234567}
        keyboardType="decimal-pad"
        {...FieldAmountValueConverter}
      />
      <Input
        label="Ставка, не меньше"
        value={0.215}
        keyboardType="decimal-pad"
        inlinePostfix
        {...FieldPercentValueConverter}
      />
      <Input
        label="Цена"
        value={1}
        boldValue
        centered
        white
        inlinePostfix
        {...FieldPercentValueConverter}
      />
    </View>
  );
}

/**
 * Neighbouring fields mostly differ in one or two props, such as a label with or without a value,
 * or a disabled field with or without an error. The last two share a row, each in a flex half, to
 * show how a label and value fit in a narrow field.
 */
function States() {
  return (
    <View>
      <Input label="Название компании или фамилия предпринимателя" />
      <Input label="Белое поле" white />
      <Input label="Белое поле" white value="Рыбный промысел" />
      <Input placeholder="Начните вводить для поиска" />
      <Input value="Без подписи" accessibilityLabel="Без подписи" />
      <Input label="Сумма" value={900000} error={ERROR} {...FieldAmountValueConverter} />
      <Input label="Сумма" error="Заполните поле" />
      <Input
        label="Промокод"
        footer={<Link href="/doc-view/promo">Где взять промокод?</Link>}
        error="Промокод не найден"
        value="ЛЕТО"
      />
      <Input label="Расчётный счёт" value="40817810099910004312" disabled />
      <Input label="Расчётный счёт" disabled error="Банк закрыл этот счёт" />
      <Input label="Комментарий" multiline numberOfLines={3} value={ERROR} />
      <View style={styles.pair}>
        <View style={styles.half}>
          <Input label="Цена от" value={0.9} {...FieldPercentValueConverter} />
        </View>
        <View style={styles.half}>
          <Input label="Цена до" {...FieldPercentValueConverter} />
        </View>
      </View>
    </View>
  );
}

/**
 * The phone field is given a constant `locked`, so a request to change it only raises the counter
 * and the field stays locked as far as this component is concerned. The e-mail field gets no lock
 * props and stores its edits. The second password field has a fixed value and no handler, so
 * nothing typed there is kept here.
 */
function Locks() {
  const [requests, setRequests] = useState(0);
  // Typed as unknown so that the setter can serve directly as onChange, whatever type of value the
  // input reports.
  const [password, setPassword] = useState<unknown>('');
  const [email, setEmail] = useState<unknown>('marina@example.ru');
  return (
    <View>
      <PasswordInput label="Пароль" value={password} onChange={setPassword} />
      <PasswordInput label="Пароль" value="Надёжный-пароль" error="Неверный пароль" />
      <LockableTextInput
        label="Электронная почта"
        value={email}
        onChange={setEmail}
        keyboardType="email-address"
      />
      <LockableTextInput
        label="Номер телефона"
        value="+7 916 000-00-17"
        left={<PhoneIcon />}
        locked
        onLockChanged={() => setRequests(requests + 1)}
      />
      <Line testID="unlock-requests">Просьб изменить номер: {requests}</Line>
    </View>
  );
}

export function InputsSection() {
  return (
    <>
      <Amounts />
      <States />
      <Locks />
      <FormAlert error="Не удалось отправить заявку: платёж отклонён банком. Попробуйте ещё раз через несколько минут" />
      <FormAlert warning="Деньги придут на счёт в течение рабочего дня" />
    </>
  );
}
