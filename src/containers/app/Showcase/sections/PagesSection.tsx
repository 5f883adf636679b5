/*
 * Renders complete pages inside boxes of a fixed height, so that headers, scrolling, tabs and
 * pull-to-refresh can be tried within one section. Loading is imitated by useSlowData, which the
 * scrolling page hands to BlankPage directly and the strategies tab passes on through
 * useTabRefresh. Each user of that hook has its own counter and timer, so refreshing one page
 * leaves the other alone. The remaining pages deal with layout and hold at most the selected tab
 * or the typed text.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { Block } from '#/components/blocks/Block/Block';
import { Button } from '#/components/buttons/Button/Button';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { Container } from '#/components/pages/Container/Container';
import { Header } from '#/components/pages/Header/Header';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer, type SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { COLOR_OFF_WHITE, COLOR_PRIMARY, COLOR_UNDERLAY__THEMED } from '#/theme';

import { Line } from '../parts';
import { styleBuilder } from '../styles';

/**
 * The fixed height gives each page an edge to scroll against, and the hidden overflow cuts off
 * what sticks out. The negative margin widens the pages by 20 on both sides.
 */
const styles = StyleSheet.create({
  phones: { gap: 24, marginHorizontal: -20 },
  phone: { height: 560, overflow: 'hidden' },
});

const TEXT =
  'Займы выдаются малому бизнесу под залог и поручительство собственника. Платёж приходит каждый месяц.';

/**
 * The pages show a back button but have nowhere to return to, so pressing it does nothing.
 */
const ignore = () => {};

function Phone({ children, testID }: { children: ReactNode; testID?: string }) {
  return (
    <View style={styles.phone} testID={testID}>
      {children}
    </View>
  );
}

/** Pretends to load data for a moment whenever `load` is called, and counts the calls. */
function useSlowData() {
  const [count, setCount] = useState(0);
  // Starts as true, so the first load runs on mount without a call to `load`, and the count is
  // still 0 when it ends.
  const [isLoading, setLoading] = useState(true);
  // Runs on mount and whenever isLoading changes. While it is true, a timer of 800 ms turns it
  // off; the run after that sets false again, which changes nothing. Calling `load` during a load
  // raises the count but does not restart the timer, because isLoading stays true.
  useEffect(() => {
    const timer = setTimeout(() => setLoading(false), isLoading ? 800 : 0);
    // Cancels the pending timer before the next run and on unmount, so no state is set for a page
    // that is gone.
    return () => clearTimeout(timer);
  }, [isLoading]);
  const load = () => {
    setCount(count + 1);
    setLoading(true);
  };
  return { count, isLoading, load };
}

/**
 * The same `load` and flag serve the page's refresh gesture and its loading state. Five blocks of
 * text make the content long enough to scroll in the box.
 */
function ScrollingPage() {
  const { count, isLoading, load } = useSlowData();
  return (
    <BlankPage
      header={
        <PageHeader title="Пополнение счёта инвестора" allowBackNavigation onBackClick={ignore} />
      }
      onRefresh={load}
      loading={isLoading}
    >
      <Block title="Потяните вниз" noMargin>
        <Line testID="page-refreshed">Обновлено раз: {count}</Line>
      </Block>
      {['Условия', 'Выплаты', 'Документы', 'Гарантии', 'Вопросы'].map((title) => (
        <Block key={title} title={title}>
          <TextParagraph noMargin>{TEXT}</TextParagraph>
        </Block>
      ))}
    </BlankPage>
  );
}

/**
 * Puts three kinds of section title into one container: with a hint and a value, with content
 * below, and centred. The second container is there to compare one without the underline. No
 * refresh handler is passed, unlike on the scrolling page.
 */
function SectionTitles() {
  return (
    <BlankPage
      white
      header={
        <PageHeader
          title="Аналитика"
          allowBackNavigation
          onBackClick={ignore}
          backgroundColor={COLOR_UNDERLAY__THEMED}
          backButtonColor={COLOR_OFF_WHITE}
          backButtonBackgroundColor={COLOR_PRIMARY}
          margin
        />
      }
    >
      <Container underlined>
        <Header title="Доходность портфеля" hint={TEXT} value="18,4 %" />
        <Header title="Распределение по сегментам риска" value="128 займов">
          <TextParagraph noMargin>{TEXT}</TextParagraph>
        </Header>
        <Header title="По центру" align="center" />
      </Container>
      <Container>
        <TextParagraph noMargin>Без черты</TextParagraph>
      </Container>
    </BlankPage>
  );
}

/**
 * PageWithTabs hands this component to TabContainer and writes `count` on the container, not here.
 * setRefreshControl is optional, so the component can also be rendered outside a tab.
 */
function Strategies({
  count,
  setRefreshControl,
}: {
  count: number;
  setRefreshControl?: SetRefreshControl;
}) {
  const data = useSlowData();
  // Refreshing is registered through the tab because the page around it is rendered with
  // withoutScroll and gets no onRefresh of its own.
  useTabRefresh(setRefreshControl, data.isLoading, data.load);
  return (
    <>
      <Line testID="tab-refreshed">Обновлено раз: {data.count}</Line>
      {Array.from({ length: count }, (_, index) => (
        <TextParagraph key={index}>{TEXT}</TextParagraph>
      ))}
    </>
  );
}

/**
 * Tabs take their content in two ways: as children, or as a component whose extra props, here
 * `count`, sit on the container. The page turns its own scrolling off, and single tabs then opt
 * out of scrolling or padding.
 */
function PageWithTabs() {
  return (
    <BlankPage white withoutScroll header={<PageHeader title="Автоинвестирование" margin />}>
      <TabManager itemsType="button" activeTabId="Strategies">
        <TabContainer id="settings" title="Настройки">
          <TextInput placeholder="Сумма" />
        </TabContainer>
        <TabContainer
          id="strategies"
          title="Стратегия"
          badge={1}
          component={Strategies}
          count={8}
        />
        <TabContainer id="ratings" title="Рейтинги" removePadding>
          <Block title="Без полей" noMargin />
        </TabContainer>
        <TabContainer id="calculator" title="Калькулятор" withoutScroll>
          <Line>Прокручивает себя сам</Line>
        </TabContainer>
        <TabContainer id="faq" title="Помощь">
          <TextParagraph>{TEXT}</TextParagraph>
        </TabContainer>
      </TabManager>
    </BlankPage>
  );
}

/**
 * Two levels of tabs. The outer strip serves as the page title and its tabs have no content, so
 * the selection is kept here and the body reads it: choosing the second tab changes the printed id
 * from "analytics" to "statistics".
 */
function TabsAsTitle() {
  const [current, setCurrent] = useState('analytics');
  const strip = (
    <TabManager activeTabId={current} onChange={setCurrent} boldItems>
      <TabContainer id="analytics" title="Мой портфель" />
      <TabContainer id="statistics" title="Платформа" badge={3} />
    </TabManager>
  );
  return (
    <BlankPage white withoutScroll header={<PageHeader title={strip} />}>
      <TabManager
        itemsType="button"
        activeTabId="active"
        white
        actions={<Button text="Продать все" size="small" type="secondary" />}
      >
        <TabContainer id="active" title="Активы">
          <Line>{current}</Line>
        </TabContainer>
      </TabManager>
    </BlankPage>
  );
}

/**
 * The style is fetched in the middle of the JSX, which works as long as that call stays
 * unconditional and is made on every render.
 */
function PublicScreen() {
  const [text, setText] = useState('');
  return (
    <BlankScreen
      title="Введите номер телефона"
      allowBackNavigation
      pageTitle="Вход"
      footer={
        <TextParagraph noMargin>Продолжая, вы соглашаетесь с правилами платформы.</TextParagraph>
      }
    >
      <TextInput
        style={styleBuilder.use().input}
        value={text}
        onChangeText={setText}
        accessibilityLabel="Номер телефона"
      />
    </BlankScreen>
  );
}

/** Whole screens, each in the height of a small phone. */
export function PagesSection() {
  // Only the two pages that count refreshes carry a test id.
  return (
    <View style={styles.phones}>
      <Phone testID="scrolling-page">
        <ScrollingPage />
      </Phone>
      <Phone>
        <SectionTitles />
      </Phone>
      <Phone testID="page-with-tabs">
        <PageWithTabs />
      </Phone>
      <Phone>
        <TabsAsTitle />
      </Phone>
      <Phone>
        <PublicScreen />
      </Phone>
    </View>
  );
}
