import { useState } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ACCOUNT_PASSED_TYPE_MAP } from '#/components/icons/accountPassedTypes';
import { FieldAlert } from '#/components/inputs/FieldAlert/FieldAlert';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { WizardTitle } from '#/components/text/WizardTitle/WizardTitle';
import { ExtraCashbackAlertItem } from '#/containers/rewards/CashbackCards/ExtraCashbackAlertItem';
import { accountFeaturesHandler, accountHandler } from '#/state/account';
import { AccountFeaturesType, AccountPassedType } from '#/state/account/enums';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  getWizardState,
  InvestorStage,
  QualificationStatus,
  qualStatusHandler,
  type Proofs,
} from '#/state/wizard';
import { formatAmountShortText } from '#/utils/format';

import { RadioButtonInput } from '../AgreementStage/RadioButtonInput';
import { useKeptCopies } from '../picking/useKeptCopies';

import { QualificationFileBoxField } from './QualificationFileBox';
import { styleBuilder } from './styles';

const BANNER = AccountFeaturesType.CASHBACK_QUALIFICATION_WIZARD_BANNER;

const options = {
  selectors: {
    account: accountHandler.selector,
    hasBanner: (state: StoreState) =>
      accountFeaturesHandler.selector(state)?.features.includes(BANNER) === true &&
      (getWizardState(state)?.stage ?? InvestorStage.BALANCE) < InvestorStage.BALANCE,
  },
  fetch: { account: accountHandler, features: accountFeaturesHandler },
  form: qualStatusHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

/** What the investor says of themselves. The empty text stands for a qualified investor. */
const CHOICES = {
  '': 'Я квалифицированный инвестор',
  later_qualification: 'Я планирую стать квалифицированным инвестором, загружу документы позднее',
  not_qualification: 'Я не имею и не планирую получать статус квалифицированного инвестора',
} as const;

type Choice = keyof typeof CHOICES;

const PROOFS: Record<keyof Proofs, AccountPassedType> = {
  confirm_broker_cert: AccountPassedType.BROKER,
  confirm_education: AccountPassedType.EDUCATION,
  confirm_securities: AccountPassedType.ASSETS_SHARES,
  confirm_experience: AccountPassedType.EXPERIENCE,
  confirm_account: AccountPassedType.ASSETS_DEPOSIT,
  confirm_trade: AccountPassedType.TURNOVERS,
};

function statusFor(choice: Choice, hasProofs: boolean): QualificationStatus {
  if (choice === 'not_qualification') {
    return QualificationStatus.NONE;
  }
  return choice === 'later_qualification' && !hasProofs
    ? QualificationStatus.LATER
    : QualificationStatus.CONFIRM;
}

type LimitProps = { title: string; children: string };

function Limit({ title, children }: LimitProps) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.limit} accessible>
      <Text style={styles.limitTitle}>{title}</Text>
      <Text style={styles.limitAmount}>{children}</Text>
    </View>
  );
}

function Limits({ account }: Pick<BoundProps<typeof options>, 'account'>) {
  const { limit, limit_left, market } = account?.status?.qualification ?? {};
  const used = (limit ?? NaN) - (limit_left ?? NaN);
  return (
    <>
      <Limit title="Лимит на первичном рынке">
        {`${formatAmountShortText(used)} / ${formatAmountShortText(limit_left)}`}
      </Limit>
      <Limit title="Лимит на вторичном рынке">{`${formatAmountShortText(market)} / ∞`}</Limit>
    </>
  );
}

function QualificationForm({
  account,
  hasBanner,
  field,
  handleSubmit,
  formBusy,
  formAlert,
  dirty: hasProofs,
  invalid,
}: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const [choice, setChoice] = useState<Choice>('');
  // The form needs the documents until it has been submitted, also while their boxes are hidden.
  const keep = useKeptCopies();
  return (
    <View style={styles.stage}>
      {hasBanner && <ExtraCashbackAlertItem />}
      <WizardTitle>Статус квалифицированного инвестора</WizardTitle>
      <TextParagraph noMargin>
        Неквалифицированный инвестор может инвестировать не более 600 000 ₽ в течение календарного
        года суммарно на всех инвестиционных платформах. Если у вас уже есть статус
        квалифицированного инвестора, вы можете загрузить подтверждающий документ в форму ниже,
        чтобы избежать ограничений.
      </TextParagraph>
      <Limits account={account} />
      <View accessibilityRole="radiogroup" accessibilityLabel="Ваш статус">
        {(Object.keys(CHOICES) as Choice[]).map((value) => (
          <RadioButtonInput
            key={value}
            label={CHOICES[value]}
            selectedValue={value}
            value={choice}
            onChange={() => setChoice(value)}
          />
        ))}
      </View>
      {choice === '' && (
        <View style={styles.proofs}>
          {(Object.keys(PROOFS) as (keyof Proofs)[]).map((name) => {
            const { title = '', icon } = ACCOUNT_PASSED_TYPE_MAP[PROOFS[name]] ?? {};
            return (
              icon && (
                <View key={name}>
                  <QualificationFileBoxField
                    name={field(name)}
                    icon={icon}
                    text={title}
                    onChange={(document) => keep(name, (document as { uri: string }).uri)}
                  />
                  <FieldAlert name={field(name)} />
                </View>
              )
            );
          })}
        </View>
      )}
      <FormAlert error={formAlert} />
      <Button
        text="Продолжить"
        loading={formBusy}
        disabled={(choice === '' && !hasProofs) || invalid}
        onClick={handleSubmit(qualStatusHandler.submitExt(statusFor(choice, hasProofs)))}
      />
    </View>
  );
}

/** The stage at which investors say whether they are qualified ones, and prove it. */
export const IdentificationStepQualificationForm = connectFunctionalComponent(
  QualificationForm,
  options,
);
