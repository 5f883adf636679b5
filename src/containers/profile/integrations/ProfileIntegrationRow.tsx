import { Image, Pressable, View } from 'react-native';

import {
  IntegrationStatusType,
  type Integration,
  type IntegrationToken,
} from '#/api/profileIntegrations';
import { Button } from '#/components/buttons/Button/Button';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { useImageSource } from '#/components/text/imageSource/imageSource';
import { Link } from '#/components/text/Link/Link';
import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { copyText } from '#/platform/clipboard';
import { openAddress } from '#/platform/openAddress';
import {
  addToastError,
  addToastSuccess,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { isBusy } from '#/state/framework/form/formRecord';
import {
  integrationsDeleteModalFormHandler,
  integrationsTokensModalFormHandler,
} from '#/state/integrations';
import { useThemeContext } from '#/theme';
import { findKnown } from '#/utils/orNewer';

import { CopyIcon, TRASH_COLOR, TrashIcon } from './icons';
import { pictures, styleBuilder } from './styles';

const INTEGRATION_STATUS_LABEL_MAP = {
  [IntegrationStatusType.NONE]: 'Не подключено',
  [IntegrationStatusType.WAITING]: 'Ожидание',
  [IntegrationStatusType.ACTIVE]: 'Подключено',
};

const options = {
  selectors: {
    deletions: integrationsDeleteModalFormHandler.internalSelector,
    isDeleteTokenDialogOpened: integrationsDeleteModalFormHandler.isOpen,
  },
  dispatch: { addToastSuccess, addToastError },
  form: integrationsTokensModalFormHandler,
  formItem: ({ integration }: Props) => integration.id,
  includeFormValues: false,
} satisfies ConnectOptions;

/** The least room for a service's name, with letters of the usual size. */
const NAME_WIDTH = 90;

type Props = {
  integration: Integration;
  /** The token that was made for the service since the sign-in. Nothing returns older ones. */
  tokenData?: IntegrationToken;
  lastIntegrationId: string;
  onDelete: (id: string) => void;
};

function Row({
  integration: { id, title, url, icon, status },
  tokenData,
  lastIntegrationId,
  onDelete,
  ...bound
}: Props & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const picture = useImageSource(icon);
  const isNone = status === IntegrationStatusType.NONE;
  const isDeleting =
    (lastIntegrationId === id && bound.isDeleteTokenDialogOpened === true) ||
    isBusy(bound.deletions?.items?.[id]);

  async function press() {
    if (!tokenData?.token) {
      bound.customSubmit({ integrationId: id });
    } else if (await copyText(tokenData.token)) {
      bound.addToastSuccess('Токен скопирован');
    } else {
      bound.addToastError('Не удалось скопировать токен');
    }
  }

  return (
    <View style={styles.card}>
      <View style={styles.top}>
        {picture && (
          <Pressable
            onPress={() => openAddress(url)}
            accessibilityRole="link"
            accessibilityLabel={`Открыть сайт: ${title}`}
          >
            <Image source={picture} style={pictures.icon} />
          </Pressable>
        )}
        <View style={[styles.name, { minWidth: NAME_WIDTH * useFontScale() }]}>
          <Link href={url} textStyle={styles.name_text}>
            {title}
          </Link>
        </View>
        <View style={styles.status}>
          <Text style={styles.status_title}>Статус</Text>
          <Text
            style={[
              styles.status_text,
              status === IntegrationStatusType.ACTIVE && styles.status_text__active,
            ]}
          >
            {findKnown(INTEGRATION_STATUS_LABEL_MAP, status) ?? 'Неизвестен'}
          </Text>
        </View>
      </View>
      <View style={styles.buttons}>
        <Button
          block
          text={isNone ? 'Получить токен' : 'Скопировать токен'}
          icon={isNone ? undefined : <CopyIcon />}
          loading={bound.formBusy}
          onClick={press}
        />
        <Pressable
          style={[styles.delete, (isNone || isDeleting) && styles.delete__off]}
          disabled={isNone || isDeleting}
          onPress={() => onDelete(id)}
          accessibilityRole="button"
          accessibilityLabel={`Удалить токен: ${title}`}
        >
          {isDeleting ? (
            <ThemedActivityIndicator size="small" />
          ) : (
            <TrashIcon color={choose(TRASH_COLOR)} />
          )}
        </Pressable>
      </View>
    </View>
  );
}

/** An outside service, with the buttons for its token. The token itself is never shown. */
export const ProfileIntegrationRow = connectFunctionalComponent(Row, options);
