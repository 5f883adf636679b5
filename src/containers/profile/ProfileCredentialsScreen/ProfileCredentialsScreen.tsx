import { Block } from '#/components/blocks/Block/Block';
import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { getProfileInfo, infoHandler } from '#/state/profile';
import { COLOR_OFF_WHITE__THEMED } from '#/theme';

import { AccountCredentialsBlock } from './AccountCredentialsBlock';
import { ProfilePersonalBlock } from './ProfilePersonalBlock';

const options = {
  selectors: { personalData: getProfileInfo },
  fetch: { infoHandler },
} satisfies ConnectOptions;

function ProfileCredentials({ personalData, load }: BoundProps<typeof options>) {
  const { refreshing, onRefresh } = useRefresh(load.isFetching, load.reload);
  const blocks = (
    <Block noBackground noMargin noDelimiter>
      <ProfilePersonalBlock personalData={personalData} />
      <AccountCredentialsBlock personalData={personalData} />
    </Block>
  );
  return (
    <BlankPage
      header={
        <PageHeader title="Аккаунт" allowBackNavigation backgroundColor={COLOR_OFF_WHITE__THEMED} />
      }
      loading={refreshing}
      onRefresh={onRefresh}
    >
      <Loaded load={load} loader={blocks}>
        {blocks}
      </Loaded>
    </BlankPage>
  );
}

/** What the platform knows about the investor, and the bank account that withdrawn money goes to. */
export const ProfileCredentialsScreen = connectFunctionalComponent(ProfileCredentials, options);
