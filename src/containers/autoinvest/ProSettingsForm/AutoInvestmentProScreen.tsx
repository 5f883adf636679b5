import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { FormWrapper } from '../SettingsForm/FormWrapper';

/** The settings with limits for each rating, on a page of their own. */
export const AutoInvestmentProScreen = () => (
  <BlankPage white header={<PageHeader title="Автоинвестирование PRO" allowBackNavigation />}>
    <FormWrapper isPro />
  </BlankPage>
);
