import { useEffect, useEffectEvent, useState } from 'react';
import { Image, View } from 'react-native';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { getUri, type ImageSource } from '#/components/text/imageSource/imageSource';
import { readPrivatePicture } from '#/components/text/imageSource/readPrivatePicture';

import { styleBuilder } from './styles';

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
  return (
    <View style={[styles.qr_picture, !hasFailed && styles.qr_ground]}>
      {hasFailed ? (
        <LoadFailure onRetry={() => setFailed(false)} />
      ) : (
        <Picture {...props} onFailure={() => setFailed(true)} />
      )}
    </View>
  );
}
