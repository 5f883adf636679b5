import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { useRenewal } from '#/components/blocks/Loaded/useRenewal';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { infoHandler } from '#/state/profile';

import { NotificationsForm } from './NotificationsForm';

const options = { fetch: { infoHandler } } satisfies ConnectOptions;

function NotificationsSettings({ load }: BoundProps<typeof options>) {
  useRenewal(load);
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  return (
    <BlankPage
      white
      header={<PageHeader title="Управление рассылками" allowBackNavigation />}
      loading={refreshing}
      onRefresh={onRefresh}
    >
      <Loaded load={load}>
        <NotificationsForm />
      </Loaded>
    </BlankPage>
  );
}

/** What the platform may write to the investor about, by push notifications and by e-mail. */
export const NotificationsSettingsScreen = connectFunctionalComponent(
  NotificationsSettings,
  options,
);
