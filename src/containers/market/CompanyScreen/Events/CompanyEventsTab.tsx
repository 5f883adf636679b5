import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { reqEventsHandler } from '#/state/requests';

import { byLoan, useTabPull, type CompanyTab } from '../companyTab';

import { CompanyEventsTabItem } from './CompanyEventsTabItem';

const options = {
  collections: { events: setupCollection(reqEventsHandler, byLoan) },
  dispatch: { fetchEvents: reqEventsHandler.fetchUpdate },
} satisfies ConnectOptions;

type Props = CompanyTab & BoundProps<typeof options>;

function Events({ loan_id, events, load, fetchEvents, setRefreshControl }: Props) {
  useTabPull(setRefreshControl, load.isFetching, () => fetchEvents(loan_id));
  return (
    <Loaded load={load}>
      {events?.length === 0 && <TextParagraph align="center">Нет данных</TextParagraph>}
      {events?.map((event, index) => (
        <CompanyEventsTabItem key={event.id} {...event} first={index === 0} />
      ))}
    </Loaded>
  );
}

/** What has happened to the company's loan. */
export const CompanyEventsTab = connectFunctionalComponent(Events, options);
