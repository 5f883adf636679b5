import { Image, View } from 'react-native';

import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import type { LocalFile } from '#/platform/formFile';
import type { PickedPicture } from '#/platform/pickers';
import type { FieldName } from '#/state/framework';
import { useField } from '#/state/framework/form/useField';

import { styleBuilder } from './styles';
import { UploadPhoto } from './UploadPhoto';

type Props = {
  name: FieldName;
  text: string;
  example: number;
  /** How the last upload of this page goes, or went. */
  upload?: { isRunning: boolean; error?: string };
  disabled?: boolean;
  onUpload: (file: LocalFile) => void;
};

const toFile = (picture: PickedPicture) => ({
  ...picture,
  name: picture.uri.split('/').at(-1) ?? '',
  type: 'image/jpeg',
});

/** The box for one page of the passport, with an example and with whatever is wrong with this page. */
export function PassportPage({ name, text, example, upload, disabled, onUpload }: Props) {
  const styles = styleBuilder.use();
  const { error } = useField({ name });
  return (
    <View>
      <UploadPhoto
        name={name}
        text={text}
        loading={upload?.isRunning}
        disabled={disabled}
        onChange={(picture) => onUpload(toFile(picture))}
      />
      <FormAlert error={upload?.error ?? error} />
      <View style={styles.example}>
        <Tooltip
          detached
          accessibilityLabel={`Пример: ${text}`}
          content={
            <Image
              source={example}
              style={styles.examplePicture}
              resizeMode="contain"
              accessibilityLabel={`Пример: ${text}`}
            />
          }
        >
          <Text style={styles.exampleText}>Пример</Text>
        </Tooltip>
      </View>
    </View>
  );
}
