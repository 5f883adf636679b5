import { useEffect, useEffectEvent, useState } from 'react';
import { Image, useWindowDimensions, View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { getUri, type ImageSource } from '#/components/text/imageSource/imageSource';
import { readPrivatePicture } from '#/components/text/imageSource/readPrivatePicture';
import { os } from '#/platform/os';

import { QR_SIZE, styleBuilder } from './styles';

/** The height of everything else in the window, and of what stays free above it. */
const AROUND_QR = { ios: 380, android: 420 };

/** The smallest side of a code that phones can read easily. */
const LEAST_QR_SIZE = 150;

/** Leaves room for the buttons below the code on a low screen. */
function useQrSize() {
  const room = useWindowDimensions().height - AROUND_QR[os()];
  return Math.max(Math.min(QR_SIZE, room), LEAST_QR_SIZE);
}

type Props = {
  source: ImageSource | undefined;
  /** True for a picture that only the signed-in investor may see. */
  isPrivate?: boolean;
};

function useReadable({ source, isPrivate = false, onFailure }: Props & { onFailure: () => void }) {
  const [readable, setReadable] = useState(isPrivate ? undefined : source);
  const address = getUri(source);
  const fail = useEffectEvent(onFailure);
  useEffect(() => {
    if (!isPrivate || !address) {
      return undefined;
    }
    let isCurrent = true;
    readPrivatePicture(address).then(
      (uri) => isCurrent && setReadable({ uri }),
      () => isCurrent && fail(),
    );
    return () => {
      isCurrent = false;
    };
  }, [address, isPrivate]);
  return isPrivate ? readable : source;
}

function Picture(props: Props & { onFailure: () => void }) {
  const styles = styleBuilder.use();
  const readable = useReadable(props);
  const [isLoaded, setLoaded] = useState(false);
  return (
    <>
      {!isLoaded && <ThemedActivityIndicator style={styles.qr_wait} />}
      {readable !== undefined && (
        <Image
          source={readable}
          style={styles.qr_picture}
          onLoad={() => setLoaded(true)}
          onError={props.onFailure}
          accessibilityRole="image"
          accessibilityLabel="QR-код для оплаты"
        />
      )}
    </>
  );
}

/** A QR code on a white ground, or a message with "Повторить" if it can't be loaded. */
export function QrPicture(props: Props) {
  const styles = styleBuilder.use();
  const [hasFailed, setFailed] = useState(false);
  const size = useQrSize();
  return (
    <View style={hasFailed ? styles.qr_failure : [styles.qr_ground, { width: size, height: size }]}>
      {hasFailed ? (
        <LoadFailure onRetry={() => setFailed(false)} />
      ) : (
        <Picture {...props} onFailure={() => setFailed(true)} />
      )}
    </View>
  );
}
