import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { DownloadIcon, ShareIcon } from '#/components/icons/Icons';
import { getUri, type ImageSource } from '#/components/text/imageSource/imageSource';
import { Modal } from '#/components/windows/Modal/Modal';
import { log } from '#/log';
import { askPhotosPermission } from '#/platform/photos';
import { share } from '#/platform/share';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { downloadQrCode, downloadQrCodeModalHandler } from '#/state/payment';
import { COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

import { QrCodeCopiedModal } from './QrCodeCopiedModal';
import { QrPicture } from './QrPicture';
import { styleBuilder } from './styles';

const options = {
  dispatch: { downloadQrCode, closeSaved: () => downloadQrCodeModalHandler.close() },
} satisfies ConnectOptions;

type Props = {
  isOpen: boolean;
  onClose: () => void;
  imageSource?: ImageSource;
  /** The picture's address if there is no `imageSource`. */
  imageUrl?: string;
  /** True for a picture that only the signed-in investor may see. Its address is still saved and shared without a token. */
  isPrivate?: boolean;
  /** Stands below the buttons. */
  footer?: ReactNode;
};

const TITLE = 'Tolvaro - Пополнение баланса инвестора';

const shareAddress = (address: string) =>
  share({
    message: `${TITLE}. ${address}`,
    title: TITLE,
    url: address,
    dialogTitle: 'Поделиться ссылкой на пополнение баланса',
    subject: TITLE,
  });

function QrCode({
  isOpen,
  onClose,
  imageSource,
  imageUrl,
  isPrivate,
  footer,
  downloadQrCode: download,
  closeSaved,
}: Props & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const color = useThemeContext().choose(COLOR_PRIMARY__THEMED);
  const address = getUri(imageSource) ?? imageUrl;

  useEffect(() => {
    if (isOpen) {
      // A save that ended after the last QR window was closed has left this window open. It would cover the new code.
      closeSaved();
    }
  }, [isOpen, closeSaved]);

  async function save() {
    if (address && (await askPhotosPermission())) {
      download({ uri: address });
    }
  }

  const attempt = (work: () => Promise<unknown>) => () => {
    work().catch((error: unknown) => log.warning('[payment] the phone has refused', error));
  };

  return (
    <Modal isOpen={isOpen} onClose={onClose} title="QR-код">
      <View style={styles.qr}>
        <QrPicture
          source={imageSource ?? (imageUrl ? { uri: imageUrl } : undefined)}
          isPrivate={isPrivate}
        />
      </View>
      <ButtonsList narrow wide>
        <Button
          type="link"
          text="Скачать"
          icon={<DownloadIcon color={color} />}
          onClick={attempt(save)}
        />
        <Button
          type="link"
          text="Поделиться"
          icon={<ShareIcon color={color} />}
          onClick={attempt(async () => address && shareAddress(address))}
        />
      </ButtonsList>
      {footer}
      <QrCodeCopiedModal />
    </Modal>
  );
}

/** A sheet with a QR code, which the investor can save or share. */
export const QrCodeModal = connectFunctionalComponent(QrCode, options);
