import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { downloadQrCodeModalHandler } from '#/state/payment';

import { styleBuilder } from './styles';

const options = {
  selectors: { isOpen: downloadQrCodeModalHandler.isOpen },
  modals: { self: downloadQrCodeModalHandler },
} satisfies ConnectOptions;

function QrCodeCopied({ isOpen, close_self: closeSelf }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const close = () => closeSelf();
  return (
    <PopupModal fitting isOpen={isOpen === true} onClose={close} title="QR-код сохранен">
      <TextParagraph align="center" noMargin>
        QR-код сохранен в загрузки
      </TextParagraph>
      <View style={styles.saved_close}>
        <Button type="secondary" text="Закрыть" onClick={close} />
      </View>
    </PopupModal>
  );
}

/** Says that a QR code has been saved. */
export const QrCodeCopiedModal = connectFunctionalComponent(QrCodeCopied, options);
