import { View } from 'react-native';

import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { RangeSliderField } from '#/components/slider/RangeSlider';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { autoInvestHandler, autoInvestSettingsHandler } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { INTEREST_RATE_OPTIONS, keepRates } from '../Ranges/scales';
import {
  openRangeRender,
  percentLabelMapper,
  percentLabelMapperWithUnlimited,
} from '../Ranges/texts';

import { DiversificationFields } from './DiversificationRangeField';
import { LeastYieldRow } from './PercentRows';
import { RatingsField } from './RatingsField';
import { SaveButton } from './SaveButton';
import { SettingsForecast } from './SettingsForecast';
import { DiversificationStep, RatingsStep, TermStep } from './steps';
import { AmountField, SwitchBlock } from './SwitchBlock';
import { TermField } from './TermField';

const options = {
  selectors: {
    settings: autoInvestSettingsHandler.selector,
    account: infoHandler.selector,
  },
  form: autoInvestHandler,
  // Otherwise each step of a slider would redraw the whole form.
  includeFormValues: false,
} satisfies ConnectOptions;

const rateTextOf = percentLabelMapperWithUnlimited(INTEREST_RATE_OPTIONS);
const interestLabelRenderer = openRangeRender(
  INTEREST_RATE_OPTIONS,
  percentLabelMapper,
  'Без ограничений',
);

function Form(props: BoundProps<typeof options>) {
  const { settings, account, field, handleSubmit } = props;
  const { formBusy, formSubmitting, invalid, formAlert } = props;
  const isOff = settings?.enabled !== true;
  const disabled = isOff || formSubmitting === true;
  return (
    <View>
      {settings?.default && <TextParagraph>Используются стандартные настройки АИ</TextParagraph>}
      <Block noPadding>
        <RatingsStep>
          <RatingsField name={field('risk_level')} disabled={disabled} />
        </RatingsStep>
        <RangeSliderField
          name={field('interest_rate_level')}
          label="Диапазон ставок"
          rangeOptions={INTEREST_RATE_OPTIONS}
          disabled={disabled}
          valueLabelMapper={rateTextOf}
          valueLabelRender={interestLabelRenderer}
          normalize={keepRates}
        />
      </Block>
      <Block noPadding>
        <DiversificationStep>
          <DiversificationFields disabled={disabled} />
        </DiversificationStep>
      </Block>
      <Block noPadding>
        <TermStep>
          <TermField name={field('duration')} label="Срок займов" disabled={disabled} />
        </TermStep>
      </Block>
      <SwitchBlock name={field('safe_enabled')} label="Сейф" disabled={disabled}>
        <AmountField
          name={field('safe')}
          label="Сумма в Сейфе"
          note="Указанная сумма не будет участвовать в автоинвестировании и будет доступна для вывода на банковский счет в любой момент."
        />
      </SwitchBlock>
      <SwitchBlock
        name={field('market_loans.enable')}
        label="АИ на вторичном рынке"
        disabled={disabled}
      >
        <LeastYieldRow />
      </SwitchBlock>
      <SettingsForecast />
      <FormAlert error={formAlert} />
      <ButtonsList vertical wide>
        <SaveButton
          loading={formBusy}
          disabled={invalid || isOff}
          onClick={handleSubmit(autoInvestHandler.submitExt('edit'))}
        />
        {account?.account_type !== AccountType.Premium && (
          <Button type="alternative" text="АИ PRO" to="profile-tariffs" disabled={disabled} />
        )}
      </ButtonsList>
    </View>
  );
}

/** The settings of autoinvest for Regular accounts. */
export const AutoInvestmentForm = connectFunctionalComponent(Form, options);
