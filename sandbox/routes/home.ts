/*
 * Shows an investor's events, as a list and one by one, and the alerts for the app. Both event
 * routes start from eventsOf, so an id from the list can be opened by the other route. The list
 * leaves the details out, and the details route merges them into the event.
 */
import { answerList } from '../listing';
import { notFound, ok, Refusal, route } from '../routing';
import { makeAlerts } from '../world/alerts';
import { EVENT, eventsOf } from '../world/events';

const PATH = '/invest/api/account/notifications';

/** Titles of events that have none of their own. */
const TITLES: Readonly<Record<number, string>> = {
  [EVENT.refill]: 'Пополнение инвестиционного счета',
  [EVENT.withdrawal]: 'Вывод с инвестиционного счета',
  [EVENT.bonus]: 'Зачисление бонуса от платформы',
  [EVENT.issue]: 'Выдача займа',
  [EVENT.default]: 'Дефолт',
  [EVENT.payment]: 'Платеж по займу',
  [EVENT.sale]: 'Продажа займа',
  [EVENT.purchase]: 'Покупка займа',
};

export const homeRoutes = [
  route('GET', `${PATH}/v3`, { private: true }, ({ account, query }) => {
    const { data, ...answer } = answerList(eventsOf(account), query, {
      search: ({ company, title }) => `${company} | ${title}`,
      sort: {
        date: ({ date }) => date,
        // Only a missing income falls through to the expense; an income of 0 sorts as 0.
        amount: ({ income, expense }) => income ?? expense,
        revenue: ({ revenue }) => revenue,
      },
      filter: { event_type: ({ event_type }) => event_type },
    });
    return { ...answer, data: data.map(({ details, ...event }) => event) };
  }),
  route('GET', `${PATH}/{id}/details`, { private: true }, ({ account, params }) => {
    const event = eventsOf(account).find(({ id }) => String(id) === params.id);
    if (!event) {
      throw notFound();
    }
    const { details, loan_id, loan_name, loan_isin, company, ...rest } = event;
    const loan = loan_id ? { loan_id, loan_name, loan_isin, company } : undefined;
    // Later parts win: details replace fields of the same name in the event, and title and loan
    // replace both. The standard title serves only events without their own.
    return ok({ ...rest, ...details, title: event.title ?? TITLES[event.event_type], loan });
  }),

  route('GET', '/invest/api/account/alerts', { private: true }, ({ account, world, query }) => {
    // The platform has to be exactly one of the three names, while any version will do as long as
    // it is sent.
    if (!/^(ios|android|gallery)$/.test(query.platform ?? '') || query.version === undefined) {
      throw new Refusal(400, { detail: 'Не указаны платформа и версия приложения' });
    }
    return { status: 'OK', alerts: makeAlerts(account, world, query) };
  }),
];
