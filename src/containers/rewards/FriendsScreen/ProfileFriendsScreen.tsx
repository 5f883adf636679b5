import { View } from 'react-native';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { FriendsScreenContent } from './FriendsScreenContent';
import { styles } from './styles';

export const ProfileFriendsScreen = () => (
  <BlankPage white header={<PageHeader title="Друзьям" allowBackNavigation />}>
    <View style={styles.page}>
      <FriendsScreenContent />
    </View>
  </BlankPage>
);
