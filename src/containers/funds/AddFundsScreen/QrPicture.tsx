import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';

import { getToken } from '#/api/client/token';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import {
  buildImageSourceWithAccessToken,
  getUri,
  type ImageSource,
} from '#/components/text/imageSource/imageSource';

import { styleBuilder } from './styles';

type Props = {
  source: ImageSource | undefined;
  /** True for a picture that only the signed-in investor may see. */
  isPrivate?: boolean;
};

/** Adds a new token to the address of a private picture each time it appears, because an old one may have expired. */
function useReadable({ source, isPrivate = false }: Props) {
  const [readable, setReadable] = useState(isPrivate ? undefined : source);
  useEffect(() => {
    if (!isPrivate) {
      return undefined;
    }
    let isCurrent = true;
    const show = (token: string | null) => {
      if (isCurrent) {
        setReadable(buildImageSourceWithAccessToken(token, getUri(source)));
      }
    };
    // Without a token, the picture fails to load, which the investor is told.
    getToken().then(show, () => show(null));
    return () => {
      isCurrent = false;
    };
  }, [source, isPrivate]);
  return isPrivate ? readable : source;
}

function Picture({ onFailure, ...props }: Props & { onFailure: () => void }) {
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
          onError={onFailure}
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
