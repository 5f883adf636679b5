import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { Modal } from '#/components/windows/Modal/Modal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import {
  isLeavingMismatch,
  leaveMismatchHandler,
  qualCompanyFallbackHandler,
  qualMatchingModalHandler,
  qualPassportDeleteHandler,
} from '#/state/wizard';

import { styleBuilder } from './styles';

const options = {
  selectors: {
    isOpen: qualMatchingModalHandler.isOpen,
    isBusy: isLeavingMismatch,
    isFallingBack: qualCompanyFallbackHandler.formBusy,
    isDeletingPassport: qualPassportDeleteHandler.formBusy,
    fallbackError: qualCompanyFallbackHandler.formError,
    deleteError: qualPassportDeleteHandler.formError,
  },
  dispatch: { leave: leaveMismatchHandler.action },
  modals: { window: qualMatchingModalHandler },
} satisfies ConnectOptions;

function QualificationMatching(props: BoundProps<typeof options>) {
  const { isOpen, isBusy, isFallingBack, isDeletingPassport, fallbackError, deleteError } = props;
  const styles = styleBuilder.use();
  const close = () => {
    // While the platform is at work, it isn't decided yet what the investor would find below the window.
    if (!isBusy) {
      props.close_window();
    }
  };
  return (
    <Modal
      small
      isOpen={isOpen === true}
      onClose={close}
      accessibilityLabel="Данные директора не совпадают"
    >
      <TextParagraph align="center">
        Имя генерального директора организации не совпадает с данными загруженного паспорта
      </TextParagraph>
      <FormAlert error={fallbackError || deleteError} />
      <View style={styles.mismatch}>
        <Button
          type="alternative"
          text="Продолжить как физическое лицо"
          loading={isFallingBack}
          disabled={isDeletingPassport}
          onClick={() => props.leave('asIndividual')}
        />
        <Button
          type="alternative"
          text="Указать другую организацию"
          disabled={isBusy}
          onClick={close}
        />
        <Button
          type="alternative"
          text="Загрузить паспорт директора"
          loading={isDeletingPassport}
          disabled={isFallingBack}
          onClick={() => props.leave('withOtherPassport')}
        />
      </View>
    </Modal>
  );
}

/** Offers three ways on if a company's director isn't the person in the passport. */
export const QualificationMatchingModal = connectFunctionalComponent(
  QualificationMatching,
  options,
);
