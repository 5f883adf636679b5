import { useEffect, useEffectEvent, useState } from 'react';
import { Image, Pressable, View } from 'react-native';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { CameraIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';
import { pickPicture, type PickedPicture, type PictureSource } from '#/platform/pickers';
import { awaitPhotoHandler, disableAuthRevalidation, getLostPhoto } from '#/state/app';
import {
  addToastError,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

import { useKeptCopies } from '../picking/useKeptCopies';
import { usePicker } from '../picking/usePicker';

import { styleBuilder } from './styles';

const options = {
  selectors: { lostPhoto: getLostPhoto },
  dispatch: {
    disableAuthRevalidation,
    addToastError,
    awaitPhoto: awaitPhotoHandler.action,
  },
} satisfies ConnectOptions;

type Props = {
  /** The field of the page that the picture shows. */
  name: string;
  /** Says what the picture should show. */
  text: string;
  /** The picture to begin with. */
  photo?: PickedPicture;
  onChange: (picture: PickedPicture) => void;
  loading?: boolean;
  disabled?: boolean;
} & BoundProps<typeof options>;

function Photo(props: Props) {
  const { name, text, photo, onChange, loading = false, disabled = false, lostPhoto } = props;
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const [picture, setPicture] = useState(photo);
  const keep = useKeptCopies();
  const pick = usePicker(props);

  function take(chosen: PickedPicture) {
    keep('picture', chosen.uri);
    setPicture(chosen);
    onChange(chosen);
  }

  /** Notes which page is photographed, in case that Android ends the app meanwhile. */
  async function open(source: PictureSource) {
    props.awaitPhoto(name);
    try {
      return await pickPicture(source);
    } finally {
      props.awaitPhoto(undefined);
    }
  }

  const choosePicture = (source: PictureSource) =>
    void pick({ open: () => open(source), use: take, failure: '[UploadPhoto::pickImage]' });

  const restored = lostPhoto?.page === name ? lostPhoto.uri : undefined;
  const restore = useEffectEvent((uri: string) => {
    take({ uri });
    props.awaitPhoto(undefined);
  });
  useEffect(() => {
    if (restored) {
      // eslint-disable-next-line react/set-state-in-effect -- the phone has just found the picture
      restore(restored);
    }
  }, [restored]);

  return (
    <View>
      <Pressable
        style={({ pressed }) => [styles.photo, pressed && styles.photo__pressed]}
        onPress={() => choosePicture('gallery')}
        disabled={disabled}
        accessibilityRole="button"
        accessibilityLabel={picture ? `${text}, фото выбрано` : text}
        aria-busy={loading}
      >
        {picture ? (
          <Image source={{ uri: picture.uri }} style={styles.picture} resizeMode="contain" />
        ) : (
          <Text style={styles.photoText}>{text}</Text>
        )}
        {loading && (
          <View style={styles.uploading}>
            <View style={styles.uploadingSign}>
              <ThemedActivityIndicator size="large" />
            </View>
          </View>
        )}
      </Pressable>
      <Pressable
        style={({ pressed }) => [styles.camera, pressed && styles.photo__pressed]}
        onPress={() => choosePicture('camera')}
        disabled={disabled}
        accessibilityRole="button"
        accessibilityLabel={`Сфотографировать: ${text}`}
      >
        <CameraIcon color={choose(COLOR_PRIMARY__THEMED)} />
      </Pressable>
    </View>
  );
}

/** A box for a photo, which the investor takes with the camera or chooses among their pictures. */
export const UploadPhoto = connectFunctionalComponent(Photo, options);
