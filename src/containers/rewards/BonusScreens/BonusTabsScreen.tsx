import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import type { ScreenProps } from '#/routing/navigate';

import { FriendsScreenContent } from '../FriendsScreen/FriendsScreenContent';

import { BonusesTabContent } from './BonusesTabContent';

const TABS = ['bonuses', 'friends'];

/** What the investor gets on top of the interest, and for inviting others. */
export const BonusTabsScreen = (screen: ScreenProps<'bonuses-tabs'>) => (
  <BlankPage white withoutScroll header={<PageHeader title="Бонусы" allowBackNavigation />}>
    <TabManager {...useRouteTab(screen, TABS)} itemsType="button" white>
      <TabContainer
        id="bonuses"
        title="Бонусные программы"
        component={BonusesTabContent}
        withoutScroll
        removePadding
      />
      <TabContainer id="friends" title="Друзьям" component={FriendsScreenContent} />
    </TabManager>
  </BlankPage>
);
