import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import type { ButtonVariant } from '#/components/buttons/Button/variants';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';

import { PopupModal, type PopupModalProps } from '../PopupModal/PopupModal';

import { styleBuilder } from './styles';

type FittingModalProps = Pick<PopupModalProps, 'isOpen' | 'onClose' | 'children'> & {
  title: string;
};

/** A small window with its title in the middle. It is as high as its content, so that its buttons are always in sight. */
export function FittingModal({ title, children, ...window }: FittingModalProps) {
  const styles = styleBuilder.use();
  return (
    <PopupModal {...window} fitting accessibilityLabel={title}>
      <Text style={styles.title} accessibilityRole="header">
        {title}
      </Text>
      {children}
    </PopupModal>
  );
}

export type ConfirmationModalProps = {
  title: string;
  description?: string;
  isOpen?: PopupModalProps['isOpen'];
  onClose: () => void;
  onSubmit: () => void;
  confirmText?: string;
  confirmButtonType?: ButtonVariant;
  confirmLoading?: boolean;
  confirmDisabled?: boolean;
  declineText?: string;
  declineLoading?: boolean;
  declineDisabled?: boolean;
};

/** Asks the investor whether to go on. */
export function ConfirmationModal({
  title,
  description,
  isOpen,
  onClose,
  onSubmit,
  confirmText = 'Подтвердить',
  confirmButtonType = 'default',
  confirmLoading,
  confirmDisabled,
  declineText = 'Закрыть',
  declineLoading,
  declineDisabled,
}: ConfirmationModalProps) {
  const styles = styleBuilder.use();
  return (
    <FittingModal title={title} isOpen={isOpen} onClose={onClose}>
      {Boolean(description) && <TextParagraph align="center">{description}</TextParagraph>}
      <View style={styles.buttons}>
        <Button
          type={confirmButtonType}
          text={confirmText}
          loading={confirmLoading}
          disabled={confirmDisabled}
          onClick={onSubmit}
        />
        <Button
          type="secondary"
          text={declineText}
          loading={declineLoading}
          disabled={declineDisabled}
          onClick={onClose}
        />
      </View>
    </FittingModal>
  );
}
