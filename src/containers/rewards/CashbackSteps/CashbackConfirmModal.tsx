import { Image, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { Text } from '#/components/text/Text/Text';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import {
  accountCashbackConfirmModalHandler,
  accountCashbackFeedbackModalHandler,
} from '#/state/account_cashback';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { useThemeContext } from '#/theme';

import { styleBuilder } from './styles';

const HANDS = {
  light: require('#/img/qualification/popup-hand-icon.png') as number,
  dark: require('#/img/qualification/popup-hand-icon-dark.png') as number,
};

const options = {
  selectors: { isOpen: accountCashbackConfirmModalHandler.isOpen },
  dispatch: {
    cancelModal: accountCashbackConfirmModalHandler.close,
    feedbackOpen: accountCashbackFeedbackModalHandler.open,
  },
} satisfies ConnectOptions;

function CashbackConfirm({ isOpen, cancelModal, feedbackOpen }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const openState = useModalManagerOpenState('cashback-confirm', isOpen === true);

  function goOn() {
    cancelModal();
    feedbackOpen();
  }

  return (
    <PopupModal
      isShared
      fitting
      isOpen={openState}
      onClose={goOn}
      notClosable
      accessibilityLabel="Выбор кэшбека подтвержден"
    >
      <View style={styles.content}>
        <Image source={choose(HANDS)} style={styles.hand} />
        <Text style={styles.title} accessibilityRole="header">
          Прекрасно!
        </Text>
        <Text style={styles.text}>Выбор кэшбека подтвержден - наслаждайтесь выгодой!</Text>
        <Button text="Продолжить" style={styles.wide} onClick={goOn} />
      </View>
    </PopupModal>
  );
}

/** Says that the category is chosen, and then asks the investor to rate the cashback. */
export const CashbackConfirmModal = connectFunctionalComponent(CashbackConfirm, options);
