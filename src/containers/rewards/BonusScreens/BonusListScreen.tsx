import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { BonusesTabContent } from './BonusesTabContent';

export const BonusListScreen = () => (
  <BlankPage
    white
    withoutScroll
    header={<PageHeader title="Бонусные программы" allowBackNavigation />}
  >
    <BonusesTabContent />
  </BlankPage>
);
