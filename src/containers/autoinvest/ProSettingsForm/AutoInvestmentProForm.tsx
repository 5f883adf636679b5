/*
 * Lays out the PRO settings of autoinvest as one form: limits for each rating, sums that are held
 * back or withdrawn, the secondary market and the least investment, then a forecast and the save
 * button. The options connect it to the form of autoInvestHandler and to the selected settings,
 * account and tour state. Each input gets its name from field() and is bound by that name, so the
 * values don't pass through this component. Saving runs through handleSubmit with the handler's
 * 'edit' submission.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Block } from '#/components/blocks/Block/Block';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { autoInvestHandler, autoInvestSettingsHandler } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { premiumOnboardingAllSequenceHandler } from '#/state/onboarding';

import { LeastYieldRow, PriceRow } from '../SettingsForm/PercentRows';
import { RatingsField } from '../SettingsForm/RatingsField';
import { SaveButton } from '../SettingsForm/SaveButton';
import { SettingsForecast } from '../SettingsForm/SettingsForecast';
import { AmountField, SwitchBlock } from '../SettingsForm/SwitchBlock';
import { TermField } from '../SettingsForm/TermField';

import { RatingLimitsField } from './RatingLimitsField';
import { RentierStep } from './steps';
import { WithdrawalPickers } from './WithdrawalPickers';

/**
 * The keys under selectors become the props of the same names. With satisfies, the exact type of
 * this object is kept, and BoundProps derives the props of Form from it.
 */
const options = {
  selectors: {
    settings: autoInvestSettingsHandler.selector,
    account: infoHandler.selector,
    isTourCompleted: premiumOnboardingAllSequenceHandler.isCompletedSelector,
  },
  form: autoInvestHandler,
  // Otherwise each typed letter would redraw the whole form.
  includeFormValues: false,
} satisfies ConnectOptions;

/**
 * Draws the blocks in a fixed order. The tour flag goes to the rating limits and to the step
 * around the Rentier switch, and both must get the same frozen value.
 */
function Form(props: BoundProps<typeof options>) {
  // The settings and the account may be absent. They are read with optional chaining below, so the
  // form can be drawn without them.
  const { settings, account, field, handleSubmit } = props;
  // These describe the form as a whole: formBusy shows the save button as loading, invalid
  // disables it, and formAlert is written above the forecast.
  const { formBusy, formSubmitting, invalid, formAlert } = props;
  // Decided once: a change would mount the fields inside the steps anew, and close the keyboard.
  const [isTourOver] = useState(props.isTourCompleted);
  // Only an explicit true counts as enabled, so settings that are absent disable the inputs as
  // well, and so does a submission under way. This goes to the switches for unique loans, the
  // secondary market and the least investment, and to the ratings and term of the secondary
  // market. The save button depends on invalid instead.
  const disabled = settings?.enabled !== true || formSubmitting === true;
  // The unique loans switch needs an account that is known to be Ultra: without an account the
  // comparison is false and the switch is left out. The rows for the secondary market are children
  // of its switch, so they belong to that block and not to the form's top level.
  return (
    <View>
      {settings?.default && <TextParagraph>Используются стандартные настройки АИ</TextParagraph>}
      <Block noPadding>
        <RatingLimitsField name={field('rating_limits')} isTourOver={isTourOver} />
      </Block>
      <RentierStep isTourOver={isTourOver}>
        <SwitchBlock name={field('rentier_enabled')} label="Рантье">
          <AmountField
            name={field('rentier')}
            label="Сумма для реинвестирования"
            note={
              'Вся сумма свыше указанной будет автоматически переводиться в "Сейф" для последующего накопления либо регулярного вывода на банковский счет.'
            }
          />
        </SwitchBlock>
      </RentierStep>
      <SwitchBlock name={field('safe_enabled')} label="Сейф">
        <AmountField
          name={field('safe')}
          label="Сумма в Сейфе"
          note="Указанная сумма не будет участвовать в автоинвестировании и будет доступна для вывода на банковский счет в любой момент."
        />
      </SwitchBlock>
      <SwitchBlock name={field('safe_withdraw.enabled')} label="Автовывод из сейфа">
        <WithdrawalPickers />
      </SwitchBlock>
      {account?.account_type === AccountType.Ultra && (
        <SwitchBlock
          name={field('unique_loans_enabled')}
          label="Только уникальные займы"
          hint="Автоинвестирование не будет распределять средства в займы тех компаний, которые уже есть в вашем портфеле."
          disabled={disabled}
        />
      )}
      <SwitchBlock
        name={field('market_loans.enable')}
        label="АИ на вторичном рынке"
        disabled={disabled}
      >
        <LeastYieldRow />
        <PriceRow name={field('market_loans.min_price')} label="Мин. цена" />
        <PriceRow name={field('market_loans.max_price')} label="Макс. цена" />
        <RatingsField name={field('market_loans.risk_level')} disabled={disabled} />
        <TermField
          name={field('market_loans.duration')}
          label="Срочность на вторичном рынке"
          disabled={disabled}
        />
      </SwitchBlock>
      <SwitchBlock
        name={field('min_invest.enabled')}
        label="Минимальная сумма инвестиций"
        disabled={disabled}
      >
        <AmountField name={field('min_invest.amount')} label="Минимальная сумма" />
      </SwitchBlock>
      <FormAlert error={formAlert} />
      <SettingsForecast />
      <ButtonsList vertical wide>
        <SaveButton
          loading={formBusy}
          disabled={invalid}
          onClick={handleSubmit(autoInvestHandler.submitExt('edit'))}
        />
      </ButtonsList>
    </View>
  );
}

/** The settings of autoinvest for Premium and Ultra accounts, with limits for each rating. */
export const AutoInvestmentProForm = connectFunctionalComponent(Form, options);
