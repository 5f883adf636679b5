import { Block } from '#/components/blocks/Block/Block';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { ProfileActions } from './ProfileActions';

/** The menu of everything that the investor can set or look up. */
export const ProfileScreen = () => (
  <BlankPage white header={<PageHeader title="Настройки" allowBackNavigation />}>
    <Block noMargin noDelimiter>
      <ProfileActions />
    </Block>
  </BlankPage>
);
