import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { SparklesIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import { navigate } from '#/routing/navigate';
import {
  accountCashbackFeedbackValues,
  accountCashbackHandler,
  accountCashbackNavigateToAddFundsModalHandler,
} from '#/state/account_cashback';
import { findCondition } from '#/state/account_cashback/rules';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { sbpPaymentFormHandler } from '#/state/payment';

import { getFeedbackTitle } from './feedbackTexts';
import { styleBuilder } from './styles';

const options = {
  selectors: {
    isOpen: accountCashbackNavigateToAddFundsModalHandler.isOpen,
    cashback: accountCashbackHandler.selector,
    feedbackValues: accountCashbackFeedbackValues,
  },
  dispatch: {
    closeModal: accountCashbackNavigateToAddFundsModalHandler.close,
    updateFormField: sbpPaymentFormHandler.formChangeField,
  },
  fetch: { cashback: accountCashbackHandler },
} satisfies ConnectOptions;

function NavigateToAddFunds(props: BoundProps<typeof options>) {
  const { isOpen, cashback, feedbackValues, closeModal, updateFormField } = props;
  const styles = styleBuilder.use();
  const openState = useModalManagerOpenState('to-add-funds', isOpen === true);
  const title = getFeedbackTitle(feedbackValues);

  function topUp() {
    updateFormField(
      'amount',
      findCondition(cashback, cashback?.selection ?? undefined)?.min_amount,
    );
    closeModal();
    navigate('add-funds');
  }

  return (
    <PopupModal
      isShared
      fitting
      isOpen={openState}
      onClose={() => closeModal()}
      title={
        <View style={styles.thanks}>
          <SparklesIcon />
          <Text style={styles.thanksText} accessibilityRole="header">
            {title}
          </Text>
        </View>
      }
      accessibilityLabel={title}
      small
    >
      <ButtonsList vertical wide>
        <Button text="Пополнить счет" onClick={topUp} />
        <Button type="secondary" text="Закрыть" onClick={() => closeModal()} />
      </ButtonsList>
    </PopupModal>
  );
}

/** Suggests to top up by the sum that the chosen category takes. */
export const CashbackNavigateToAddFundsModal = connectFunctionalComponent(
  NavigateToAddFunds,
  options,
);
