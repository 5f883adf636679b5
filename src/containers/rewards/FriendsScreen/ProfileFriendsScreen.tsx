import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { FriendsScreenContent } from './FriendsScreenContent';

export const ProfileFriendsScreen = () => (
  <BlankPage white header={<PageHeader title="Друзьям" allowBackNavigation />}>
    <FriendsScreenContent />
  </BlankPage>
);
