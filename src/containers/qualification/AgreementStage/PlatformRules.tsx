import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { View } from 'react-native';

import { STRATEGIES } from '#/api/autoinvest';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { Button } from '#/components/buttons/Button/Button';
import { SwitchField } from '#/components/choices/Switch/Switch';
import { FieldAlert } from '#/components/inputs/FieldAlert/FieldAlert';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { Container } from '#/components/pages/Container/Container';
import { Link } from '#/components/text/Link/Link';
import { sendSimpleEvent } from '#/state/events';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type FieldName,
} from '#/state/framework';
import { onboardingHandler } from '#/state/onboarding';
import { qualAgreementHandler } from '#/state/wizard';

import { getStrategyTitle } from './getStrategyTitle';
import { Label } from './Label';
import { RadioButtonInputField } from './RadioButtonInput';
import { styleBuilder } from './styles';

const options = {
  selectors: { onboarding: onboardingHandler.selector },
  dispatch: { sendSimpleEvent },
  fetch: { onboarding: onboardingHandler },
  form: qualAgreementHandler,
} satisfies ConnectOptions;

type ConsentProps = {
  name: FieldName;
  /** What the investor agrees to, for screen readers. */
  text: string;
  /** The same text, if it has links. */
  children?: ReactNode;
  onChange?: (isOn: unknown) => void;
};

const Consent = ({ name, text, children = text, onChange }: ConsentProps) => (
  <View>
    <InputRow noPadding useDelimiter label={children}>
      <SwitchField name={name} accessibilityLabel={text} onChange={onChange} />
    </InputRow>
    <FieldAlert name={name} />
  </View>
);

/** The text of the switch for autoinvesting, which names the chosen strategy. */
function describeAutoinvesting(strategy: string | undefined) {
  const choice = strategy ? ` со стратегией "${getStrategyTitle(strategy)}"` : '';
  return `Подтверждаю, что согласен использовать функционал автоинвестирования${choice}. Автоинвестирование будет активировано после верификации. Отключить функционал можно в любой момент.`;
}

type Props = BoundProps<typeof options>;

/** The switch for autoinvesting is on exactly when a strategy is chosen, so each changes the other. */
function Autoinvesting({ field, formValues, formChangeField, onboarding }: Props) {
  const styles = styleBuilder.use();
  return (
    <>
      <Consent
        name={field('confirm_functional')}
        text={describeAutoinvesting(formValues.strategy)}
        onChange={(isOn) => formChangeField('strategy', isOn ? 'balanced' : undefined)}
      />
      <Container>
        <View
          style={styles.strategies}
          accessibilityRole="radiogroup"
          accessibilityLabel="Стратегия автоинвестирования"
        >
          {STRATEGIES.map((value) => (
            <View key={value}>
              <RadioButtonInputField
                boldValues
                name={field('strategy')}
                selectedValue={value}
                label={getStrategyTitle(value) ?? ''}
                onChange={() => formChangeField('confirm_functional', true)}
              />
              {onboarding?.recommended_strategy === value && (
                <View style={styles.recommended}>
                  <Label title="Рекомендовано" />
                </View>
              )}
            </View>
          ))}
          <FieldAlert name={field('strategy')} />
        </View>
      </Container>
    </>
  );
}

function Rules(props: Props) {
  const { field, handleSubmit, formBusy, formAlert, pristine, invalid } = props;
  const styles = styleBuilder.use();
  const begin = useEffectEvent(() => props.sendSimpleEvent('investor--view-platform-rules'));
  useEffect(() => begin(), []);
  return (
    <View style={styles.stage}>
      <Consent
        name={field('confirm_rules')}
        text="Подтверждаю, что ознакомился с правилами платформы и принимаю риски, связанные с инвестированием."
      >
        Подтверждаю, что ознакомился с{' '}
        <Link inline href="/doc-view/rules">
          правилами
        </Link>{' '}
        платформы и принимаю риски, связанные с инвестированием.
      </Consent>
      <Consent
        name={field('confirm_tax_resident')}
        text="Подтверждаю, что являюсь налоговым резидентом РФ и не являюсь российским или иностранным публичным должностным лицом, действую к собственной выгоде и не имею бенефициаров."
      />
      <Consent
        name={field('confirm_electronic_signature')}
        text="Присоединяюсь к соглашению об использовании простой электронной подписи."
      />
      <Autoinvesting {...props} />
      <FormAlert error={formAlert} />
      <Button
        text="Продолжить"
        loading={formBusy}
        disabled={pristine || invalid}
        onClick={handleSubmit}
      />
    </View>
  );
}

/** The stage at which investors accept the platform's rules, and may agree to autoinvesting. */
export const PlatformRules = connectFunctionalComponent(Rules, options);
