/*
 * Feeds two card lists that share their looks and their grouping but not their source of data. The
 * local list receives its data, loading flags and reload callbacks as props taken from
 * allLoansHandler's fetch. The remote list is bound to loansHandler by connectRemoteCardsList, and
 * the component around it reads the same handler only to write the header. In both, the reset
 * action dispatches clearGlobalFetchStates.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { LoanPart } from '#/api/showcase';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import { connectRemoteCardsList } from '#/components/lists/CardsList/connectRemoteCardsList';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import {
  clearGlobalFetchStates,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { allLoansHandler, loansHandler } from '#/state/showcase';

import { Action, Line } from '../parts';
import { styleBuilder } from '../styles';

import { idOf, isForSale, LOAN_FIELDS, LoanCard, LoanDetails, loanOf, monthOf } from './loanList';

/**
 * Groups the loans by month, and merges the parts of one loan, but only while the list is sorted by date: otherwise
 * months and parts are scattered over the list.
 */
function useGroups() {
  // Starts at 'date' so that grouping is on before the list has reported any sorting.
  const [sortField, setSortField] = useState<string | undefined>('date');
  // For 'date' both functions are passed on; for another field, or undefined when there is no
  // sorting, the empty object leaves both props out.
  const groups = sortField === 'date' ? { groupBy: monthOf, mergeBy: loanOf } : {};
  return { ...groups, onSortChanged: setSortField };
}

function ListHeader({ text, onReset }: { text: string; onReset: () => void }) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.listHeader}>
      <Line testID="list-status">{text}</Line>
      <Action title="Сбросить данные" onPress={onReset} />
    </View>
  );
}

/**
 * `as const` keeps 'multiple' a literal type instead of widening it to string.
 */
const looks = {
  fields: LOAN_FIELDS,
  enableSearch: true,
  enableSort: true,
  enableFilter: true,
  selectionMode: 'multiple',
  canSelectItem: isForSale,
  keyExtractor: idOf,
  cardComponent: LoanCard,
} as const;

const localOptions = {
  selectors: { loans: allLoansHandler.selector },
  dispatch: { reset: clearGlobalFetchStates },
  fetch: { allLoansHandler },
} satisfies ConnectOptions;

/**
 * A fetch in the state 'new' has not started, so it counts as loading too; otherwise the first
 * render would pass for a finished, empty list. useGroups is called inside the JSX, but on every
 * render, which keeps the order of hooks stable.
 */
const LocalLoans = connectFunctionalComponent(
  ({ loans, reset, load }: BoundProps<typeof localOptions>) => (
    <CardsList
      {...looks}
      {...useGroups()}
      data={loans}
      loading={load.isFetching || load.state === 'new'}
      hasFailed={load.state === 'failed'}
      onRetry={load.reload}
      onRefresh={load.reload}
      header={<ListHeader text={`На телефоне: ${loans?.length ?? 0}`} onReset={reset} />}
      expandComponent={LoanDetails}
      expandedShadow
    />
  ),
  localOptions,
);

/**
 * Created once at module level: a component type made during rendering would be new each time, and
 * React would remount the list and lose its state.
 */
const RemoteList = connectRemoteCardsList(CardsList, loansHandler);

const remoteOptions = {
  selectors: {
    loans: loansHandler.selector,
    total: loansHandler.totalSelector,
    isFetching: loansHandler.isFetching,
    isFetchingExtra: loansHandler.isFetchingExtra,
  },
  dispatch: { reset: clearGlobalFetchStates },
} satisfies ConnectOptions;

const RemoteLoans = connectFunctionalComponent(
  ({ loans, total, isFetching, isFetchingExtra, reset }: BoundProps<typeof remoteOptions>) => {
    // Once a card is clicked, its id takes the place of the status text in the header, even while
    // more loans load.
    const [opened, setOpened] = useState<LoanPart>();
    // Compares with undefined because a total of 0 is still an answer. With 20 loans loaded and a
    // total of 57 the text ends in "20 из 57".
    const count =
      total === undefined ? 'Сервер не ответил' : `С сервера: ${loans.length} из ${total}`;
    // Loading is checked before the count, so a total that is undefined during the first request
    // does not read as a failure.
    const text = isFetching || isFetchingExtra ? 'Загрузка…' : count;
    return (
      <RemoteList
        {...looks}
        {...useGroups()}
        main
        header={<ListHeader text={opened ? `Часть ${opened.id}` : text} onReset={reset} />}
        onCardClicked={setOpened}
      />
    );
  },
  remoteOptions,
);

/** The same loans in two lists: one has all of them on the phone, the other loads them page by page. */
export const ListsSection = () => (
  <TabManager activeTabId="local" itemsType="button" white>
    <TabContainer
      id="local"
      title="На телефоне"
      component={LocalLoans}
      withoutScroll
      removePadding
    />
    <TabContainer
      id="remote"
      title="С сервера"
      component={RemoteLoans}
      withoutScroll
      removePadding
    />
  </TabManager>
);
