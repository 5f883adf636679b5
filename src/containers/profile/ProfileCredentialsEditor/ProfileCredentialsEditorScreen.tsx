import { View } from 'react-native';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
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

const options = {
  selectors: { initialValues: getCredentials },
  fetch: { infoHandler },
} satisfies ConnectOptions;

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
      <View style={styles.page}>{form}</View>
    </BlankPage>
  );
}

/** Changes the bank account that withdrawn money goes to. */
export const ProfileCredentialsEditorScreen = connectFunctionalComponent(Editor, options);
