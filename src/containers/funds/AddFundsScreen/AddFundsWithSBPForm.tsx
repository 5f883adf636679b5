import { useEffect } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { openPaymentLink } from '#/platform/openAddress';
import { navigateBack } from '#/routing/navigate';
import { settings } from '#/settings';
import {
  accountFeaturesHandler,
  accountHandler,
  getAccountInfo,
  infoHandler,
} from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  renewAfterTopUp,
  sbpConfigurationHandler,
  sbpPaymentFormHandler,
  sbpPaymentHandler,
} from '#/state/payment';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { useEver } from '#/utils/useEver';
import { isEmptyValue } from '#/utils/validators';

import { AddFundsForecast } from './AddFundsCalculator';
import { HelpLink } from './HelpLink';
import { IdentificationWarning } from './IdentificationWarning';
import { InputFooter } from './InputFooter';
import { InsertSuggestedAmountButton } from './InsertSuggestedAmountButton';
import { QrCodeModal } from './QrCodeModal';
import { styleBuilder } from './styles';
import { TaxField } from './TaxField';

const { formValues } = sbpPaymentFormHandler;

const options = {
  selectors: {
    info: getAccountInfo,
    accountData: accountHandler.selector,
    state: sbpPaymentHandler.selector,
    configuration: sbpConfigurationHandler.selector,
    isFilled: (state: StoreState) => !isEmptyValue(formValues(state)?.amount),
  },
  dispatch: {
    resetState: () => sbpPaymentHandler.update(),
    renewAfterTopUp,
    touch: sbpPaymentFormHandler.formTouchField,
  },
  fetch: {
    accountInfo: infoHandler,
    accountFeatures: accountFeaturesHandler,
    sbpConfiguration: sbpConfigurationHandler,
  },
  form: sbpPaymentFormHandler,
  partialForm: true,
  // A typed digit would otherwise redraw the whole tab.
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  /** What "Назад" does in place of leaving the screen. */
  onCancel?: () => void;
};

// Without the converter's `format`, which would round the kopecks of an amount that another screen has put in.
const { postfix, parse, normalize } = FieldAmountValueConverter;

function Amount({ field, isFilled, touch, accountData }: Props) {
  useEffect(() => {
    if (isFilled) {
      // Another screen may have put in an amount above the investor's limit. Only a touched field says so.
      touch('amount');
    }
    // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- what is typed later is touched when the investor leaves the field
  }, []);
  return (
    <View>
      <TextInputField
        name={field('amount')}
        label="Сумма"
        keyboardType="decimal-pad"
        postfix={postfix}
        parse={parse}
        normalize={normalize}
      />
      <InputFooter label="Комиссия">
        <TaxField name={field('amount')} tax_rate={accountData?.invest?.sbp_tax_rate} />
      </InputFooter>
    </View>
  );
}

function Help() {
  const styles = styleBuilder.use();
  return (
    <>
      <HelpLink text="Как пополнить без комиссии?">
        <TextParagraph white>
          Воспользуйтесь функцией «Пополнить переводом». Некоторые банки (
          {settings.freeTransferBanks}) позволяют переводить по реквизитам без комиссии. В других
          банках комиссия может быть ниже, чем при переводе через СБП.
        </TextParagraph>
      </HelpLink>
      <HelpLink text="Как пополнить через СБП?">
        <TextParagraph white>Пополнить с помощью СБП</TextParagraph>
        <TextParagraph white>
          Таким способом счет могут пополнить только клиенты банков-участников СБП. Их список можно
          посмотреть на сайте:{' '}
          <Link inline href={settings.sbpParticipantsAddress} textStyle={styles.hint_link}>
            {settings.sbpParticipantsAddress}
          </Link>
          , вкладка “Оплата по QR”.
        </TextParagraph>
      </HelpLink>
    </>
  );
}

function AddFundsWithSBP(props: Props) {
  const { onCancel, state, info, accountData, configuration, load } = props;
  const { resetState } = props;
  const { handleSubmit, formBusy, invalid, formAlert } = props;
  const styles = styleBuilder.use();
  const image = useImageSource(state.image_url);
  // Also after a failure, since everything that is loaded here only helps with the amount.
  const isShown = useEver(load.state === 'loaded' || load.state === 'failed');
  if (!isShown) {
    return <ContentLoader />;
  }

  function goBack() {
    navigateBack();
    resetState();
  }

  /** The investor may have paid in the bank's app by now. */
  function closeQrCode() {
    resetState();
    props.renewAfterTopUp();
  }

  const suggested = configuration?.recommended_amount ?? [];
  const amounts = [...new Set(suggested.map(({ amount }) => amount))];
  return (
    <View style={styles.tab}>
      <Amount {...props} />
      {amounts.length > 0 && (
        <View style={styles.amounts}>
          {amounts.map((amount) => (
            <View key={amount} style={styles.amount}>
              <InsertSuggestedAmountButton amount={amount} />
            </View>
          ))}
        </View>
      )}
      <AddFundsForecast amount={props.field('amount')} />
      <IdentificationWarning info={info} account={accountData} />
      <FormAlert error={formAlert} />
      <View style={styles.space} />
      <View style={styles.links}>
        <Help />
      </View>
      {/* The view keeps the buttons next to the links. In a high column, the list adds free space above itself. */}
      <View>
        <ButtonsList narrow wide>
          <Button type="secondary" text="Назад" onClick={onCancel ?? goBack} />
          <Button text="Пополнить" loading={formBusy} disabled={invalid} onClick={handleSubmit} />
        </ButtonsList>
      </View>
      <QrCodeModal
        isOpen={Boolean(image && state.url)}
        onClose={closeQrCode}
        imageSource={image}
        footer={
          <Button
            type="primary"
            text="Открыть в мобильном приложении"
            onClick={() => state.url && openPaymentLink(state.url)}
          />
        }
      />
    </View>
  );
}

/** Tops up by the system of faster payments: the investor enters an amount and pays by a QR code or in the bank's app. */
export const AddFundsWithSBPForm = connectFunctionalComponent(AddFundsWithSBP, options);
