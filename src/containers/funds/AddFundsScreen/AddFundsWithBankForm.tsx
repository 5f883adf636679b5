import { useEffect, useState } from 'react';
import { View } from 'react-native';

import type { AccountData } from '#/api/profileAccount';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { QrCodeIcon } from '#/components/icons/Icons';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { ListItem, OrderedList } from '#/components/text/Lists/Lists';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { navigateBack } from '#/routing/navigate';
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
} from '#/state/framework';
import {
  onboardingCompletedStepsSelector,
  onboardingHandler,
  OnboardingStepKey,
} from '#/state/onboarding';
import { paymentAutoAddFundsInstructionModalHandler } from '#/state/payment';
import { useEver } from '#/utils/useEver';

import { AddFundsForecast } from './AddFundsCalculator';
import { AutoAddFundsInstructionsModal } from './AutoAddFundsInstructionsModal';
import { HelpLink } from './HelpLink';
import { IdentificationWarning } from './IdentificationWarning';
import { PayeeBlock } from './PayeeBlock';
import { QrCodeModal } from './QrCodeModal';
import { styleBuilder } from './styles';

const options = {
  selectors: {
    info: getAccountInfo,
    account: accountHandler.selector,
    onboardingSteps: onboardingCompletedStepsSelector,
  },
  dispatch: {
    openAutoAddFundsInstructionModal: () => paymentAutoAddFundsInstructionModalHandler.open(),
  },
  fetch: {
    accountData: accountHandler,
    accountInfo: infoHandler,
    onboarding: onboardingHandler,
    accountFeatures: accountFeaturesHandler,
  },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  /** What "Закрыть" does in place of leaving the screen. */
  onCancel?: () => void;
};

/** Without both numbers a transfer would not reach the investor's account. */
const hasDetails = (account?: AccountData | null): account is AccountData =>
  Boolean(account?.invest?.account && account.invest.public_id);

const STEPS_WITH_QR = [
  'Сделайте скриншот экрана с QR-кодом',
  'Зайдите в мобильное приложение своего интернет банка',
  'Выберите счет',
  'Выберите "Оплатить по QR-коду"',
  'Укажите QR-код из галереи',
  'Бинго! Через несколько часов вы сможете инвестировать в малый бизнес :)',
];

function AddFundsWithBank({
  onCancel,
  load,
  fetchingReady,
  info,
  account,
  onboardingSteps,
  openAutoAddFundsInstructionModal: openInstructions,
}: Props) {
  const styles = styleBuilder.use();
  const [isQrOpen, setQrOpen] = useState(false);
  const qrCode = useImageSource(account?.invest?.qr_url, undefined, 'reload');

  const isInstructionDue =
    fetchingReady &&
    onboardingSteps !== undefined &&
    !onboardingSteps.includes(OnboardingStepKey.AutoAddFundsInstruction);
  useEffect(() => {
    if (isInstructionDue) {
      openInstructions();
    }
  }, [isInstructionDue, openInstructions]);

  // Also after a failure, since a transfer only needs the account's details.
  const isShown = useEver(load.state === 'loaded' || load.state === 'failed');
  if (!isShown) {
    return <ContentLoader />;
  }
  return (
    <View style={styles.tab}>
      <IdentificationWarning info={info} account={account} />
      {hasDetails(account) ? (
        <PayeeBlock invest={account.invest} />
      ) : load.isFetching ? (
        <ContentLoader />
      ) : (
        <LoadFailure onRetry={load.reload} />
      )}
      <View style={styles.controls}>
        <Button
          text="Показать QR-код"
          icon={QrCodeIcon}
          iconPosition="right"
          disabled={!qrCode}
          onClick={() => setQrOpen(true)}
        />
        <Button type="secondary" text="Закрыть" onClick={onCancel ?? (() => navigateBack())} />
        <Button
          type="link"
          size="small"
          text="Как настроить автопополнение?"
          onClick={() => openInstructions()}
        />
        <HelpLink text="Как пополнить счет с помощью QR-кода?">
          <OrderedList white>
            {STEPS_WITH_QR.map((step) => (
              <ListItem key={step} white>
                {step}
              </ListItem>
            ))}
          </OrderedList>
        </HelpLink>
        <HelpLink text="Как быстро поступают деньги?">
          <TextParagraph white>
            Обычно платеж поступает в течение 30 минут, но в редких случаях средства могут поступить
            в течение 2-х рабочих дней.
          </TextParagraph>
        </HelpLink>
      </View>
      <AddFundsForecast />
      <QrCodeModal
        isOpen={isQrOpen}
        onClose={() => setQrOpen(false)}
        imageSource={qrCode}
        isPrivate
      />
      <AutoAddFundsInstructionsModal />
    </View>
  );
}

/** Tops up by a bank transfer: shows the payee's details, and a QR code with them. */
export const AddFundsWithBankForm = connectFunctionalComponent(AddFundsWithBank, options);
