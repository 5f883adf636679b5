import { useWindowDimensions, View } from 'react-native';

import type { CompanyInfo } from '#/api/marketCompany';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { AROUND_TITLE } from '#/components/pages/PageHeader/styles';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import { longestWord, useFittingSize } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import type { ScreenProps } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { reqInfoHandler } from '#/state/requests';
import { FONT_SIZE_NORMAL } from '#/theme';

import { CompanyAboutTab } from './About/CompanyAboutTab';
import { CompanyAnalyticsTab } from './Analytics/CompanyAnalyticsTab';
import { CompanyDepthOfMarketTab } from './DepthOfMarket/CompanyDepthOfMarketTab';
import { CompanyEventsTab } from './Events/CompanyEventsTab';
import { CompanyLoansTab } from './Loans/CompanyLoansTab';
import { styleBuilder } from './styles';

type Screen = ScreenProps<'company'>;

const TABS = ['about', 'analytics', 'loans', 'dom', 'events'];

const options = {
  // Bound here, around the tabs, so that none of them loses the record when another part of its data is missing.
  collections: {
    info: setupCollection(reqInfoHandler, ({ route }: Screen) => route.params.loan_id),
  },
} satisfies ConnectOptions;

function Title({ info }: { info?: CompanyInfo }) {
  const styles = styleBuilder.use();
  const name = (info && getLoanTitle(info)) ?? '';
  const fontSize = useFittingSize(longestWord(name), {
    width: useWindowDimensions().width - AROUND_TITLE,
    fontSize: FONT_SIZE_NORMAL,
  });
  return (
    <View style={styles.title}>
      {Boolean(info?.loan_isin) && <Text style={styles.title_isin}>{info?.loan_isin}</Text>}
      {Boolean(name) && (
        <Text style={[styles.title_name, { fontSize }]} accessibilityRole="header">
          {name}
        </Text>
      )}
    </View>
  );
}

function Company({ info, ...screen }: Screen & BoundProps<typeof options>) {
  const { loan_id } = screen.route.params;
  return (
    <BlankPage
      withoutScroll
      header={<PageHeader title={<Title info={info} />} allowBackNavigation />}
    >
      <TabManager
        key={loan_id}
        {...useRouteTab(screen, TABS, { item: loan_id })}
        itemsType="button"
      >
        <TabContainer
          id="about"
          removePadding
          title="О компании"
          component={CompanyAboutTab}
          loan_id={loan_id}
        />
        <TabContainer
          id="analytics"
          removePadding
          title="Аналитика"
          component={CompanyAnalyticsTab}
          loan_id={loan_id}
        />
        <TabContainer
          id="loans"
          title="Все выпуски"
          component={CompanyLoansTab}
          loan_id={loan_id}
          withoutScroll
          removePadding
        />
        <TabContainer
          id="dom"
          removePadding
          title="Стакан"
          component={CompanyDepthOfMarketTab}
          loan_id={loan_id}
        />
        <TabContainer id="events" title="События" component={CompanyEventsTab} loan_id={loan_id} />
      </TabManager>
    </BlankPage>
  );
}

/** What an investor can learn of a company that asks for a loan. */
export const CompanyScreen = connectFunctionalComponent(Company, options);
