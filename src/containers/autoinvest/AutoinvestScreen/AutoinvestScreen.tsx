import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import type { ScreenProps } from '#/routing/navigate';
import { infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import { useBadgeCount } from '#/state/badge';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { AutoInvestCalculatorContainer } from '../Calculator/AutoInvestCalculatorContainer';
import { FormWrapper } from '../SettingsForm/FormWrapper';

import { AutoinvestHelp } from './AutoinvestHelp';
import { AutoinvestRatingsTab } from './AutoinvestRatingsTab';
import { AutoInvestStrategiesTab } from './AutoInvestStrategiesTab';

const options = {
  selectors: { account: infoHandler.selector },
  fetch: { account: infoHandler },
} satisfies ConnectOptions;

const TABS = ['strategies', 'settings', 'ratings', 'calculator', 'faq'];

/** What the title says of the account's tariff. */
const getTitle = (accountType: number | undefined) =>
  accountType === AccountType.Premium || accountType === AccountType.Ultra ? ' PRO' : '';

function Autoinvest(screen: ScreenProps<'autoinvest'> & BoundProps<typeof options>) {
  const title = `Автоинвестирование${getTitle(screen.account?.account_type)}`;
  const badge = useBadgeCount('settings/autoinvest/strategies');
  return (
    <BlankPage white withoutScroll header={<PageHeader title={title} allowBackNavigation />}>
      <TabManager {...useRouteTab(screen, TABS)} itemsType="button" white>
        <TabContainer
          id="strategies"
          title="Стратегия"
          badge={badge}
          component={AutoInvestStrategiesTab}
        />
        <TabContainer id="settings" title="Настройки" component={FormWrapper} />
        <TabContainer
          id="ratings"
          title="Рейтинги"
          removePadding
          component={AutoinvestRatingsTab}
        />
        <TabContainer
          id="calculator"
          title="Калькулятор"
          component={AutoInvestCalculatorContainer}
        />
        <TabContainer id="faq" title="Помощь" removePadding component={AutoinvestHelp} />
      </TabManager>
    </BlankPage>
  );
}

/** Everything about autoinvest: the strategy, the settings, what each rating yields, a calculator, and explanations. */
export const AutoinvestScreen = connectFunctionalComponent(Autoinvest, options);
