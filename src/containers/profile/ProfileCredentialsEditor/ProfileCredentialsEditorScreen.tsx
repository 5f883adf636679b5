import { View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { navigateBack } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { getCredentials, infoHandler } from '#/state/profile';

import { CredentialsForm } from './CredentialsForm';
import { styleBuilder } from './styles';

const renewalOptions = { fetch: { infoHandler } } satisfies ConnectOptions;

const options = {
  selectors: { initialValues: getCredentials },
  fetch: { infoHandler },
} satisfies ConnectOptions;

/**
 * Loads the details again when the editor opens, because they may have been changed on the platform's website. It belongs
 * outside of a window, whose content is mounted anew after the question for the code, while the details are being saved.
 */
export const DetailsRenewal = connectFunctionalComponent(
  ({ load }: BoundProps<typeof renewalOptions>) => {
    useRenewal(load);
    return null;
  },
  renewalOptions,
);

type Props = {
  /** True inside a window, which brings its own frame and scrolls by itself. */
  noScreen?: boolean;
  /** What "Отмена" does in place of going back. */
  onClose?: () => void;
};

function Editor({ noScreen, onClose, initialValues, load }: Props & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const form = (
    <Loaded load={load}>
      <CredentialsForm initialValues={initialValues} onCancel={onClose ?? (() => navigateBack())} />
    </Loaded>
  );
  return noScreen ? (
    form
  ) : (
    <BlankPage white header={<PageHeader title="Банковские реквизиты" allowBackNavigation />}>
      <DetailsRenewal />
      <View style={styles.page}>{form}</View>
    </BlankPage>
  );
}

/** Changes the bank account that withdrawn money goes to. */
export const ProfileCredentialsEditorScreen = connectFunctionalComponent(Editor, options);
