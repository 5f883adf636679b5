import { View } from 'react-native';

import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { FormWrapper } from '../SettingsForm/FormWrapper';

import { pageStyles } from './styles';

/** The settings with limits for each rating, on a page of their own. */
export const AutoInvestmentProScreen = () => (
  <BlankPage white header={<PageHeader title="Автоинвестирование PRO" allowBackNavigation />}>
    <View style={pageStyles.form}>
      <FormWrapper isPro />
    </View>
  </BlankPage>
);
