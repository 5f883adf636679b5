import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { circle, draw, solid } from '#/components/icons/Icons/drawing';
import { PasswordInput } from '#/components/inputs/PasswordInput/PasswordInput';
import { TextInput, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { Container } from '#/components/pages/Container/Container';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { Text } from '#/components/text/Text/Text';
import { COLOR_GREY } from '#/theme';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { formatAmountText } from '#/utils/format';

import { styleBuilder } from './styles';

const PHONE = '+7 900 123-45-67';

const drawPerson = () =>
  draw(
    {
      grid: [24, 24],
      shapes: [solid(`${circle(12, 7.5, 4.5)}M3 21.5C3 16.5 6.5 14 12 14S21 16.5 21 21.5Z`)],
    },
    { width: 24, height: 24, color: COLOR_GREY },
  );

const Example = ({ caption, children }: { caption: string; children: ReactNode }) => (
  <View>
    <Text style={styleBuilder.use().caption}>{caption}</Text>
    {children}
  </View>
);

function PhoneInput(props: Pick<TextInputProps, 'disabled' | 'error'>) {
  const [value, setValue] = useState<unknown>(PHONE);
  return (
    <TextInput
      {...props}
      label="Введите телефон"
      left={drawPerson()}
      value={value}
      onChange={setValue}
    />
  );
}

/** The inputs in their states, with examples of what is typed into them. For testers. */
export function DebugScreen() {
  const styles = styleBuilder.use();
  const [amount, setAmount] = useState<unknown>(0);
  const [phone, setPhone] = useState<unknown>('');
  const [email, setEmail] = useState<unknown>('investor@example.org');
  const [password, setPassword] = useState<unknown>('example');
  const amountInput = {
    ...FieldAmountValueConverter,
    label: 'Сумма',
    keyboardType: 'decimal-pad',
    value: amount,
    onChange: setAmount,
    footer: (
      <View style={styles.footer}>
        <Text style={styles.footer_text}>Комиссия</Text>
        <Text style={styles.footer_text}>{formatAmountText(4.99)}</Text>
      </View>
    ),
  } as const;
  return (
    <BlankPage white header={<PageHeader allowBackNavigation />}>
      <Container underlined>
        <Example caption="Default (empty)">
          <TextInput
            label="Введите телефон"
            left={drawPerson()}
            value={phone}
            onChange={setPhone}
          />
          <TextInput label="Введите Email" left={drawPerson()} value={email} onChange={setEmail} />
        </Example>
        <Example caption="Default">
          <PhoneInput />
        </Example>
        <Example caption="Disabled">
          <PhoneInput disabled />
        </Example>
        <Example caption="Error">
          <PhoneInput error="Недействительный номер телефона" />
        </Example>
        <Example caption="Password">
          <PasswordInput label="Пароль" value={password} onChange={setPassword} />
        </Example>
        <Example caption="Amount">
          <TextInput {...amountInput} />
        </Example>
        <Example caption="Amount (error)">
          <TextInput {...amountInput} error="Сумма должна быть кратна 100Р" />
        </Example>
      </Container>
    </BlankPage>
  );
}
