/*
 * Finds screens and actions of the app by the text an investor types. Both tables go through the
 * same search, which ignores case and looks in the title and the further words, so "СЧЕТ" finds
 * the bank details among the screens and both topping up and withdrawing among the actions. The
 * limit applies to each table separately.
 */
import { ok, route } from '../routing';

/** Each with words by which it is found besides its title. */
const SCREENS = [
  ['Портфель', 'portfolio', 'займы контракты'],
  ['Первичный рынок', 'market?tab_id=requests', 'инвестировать компании займы'],
  ['Вторичный рынок', 'market?tab_id=market-requests', 'купить продать займы'],
  ['Аналитика', 'analytics', 'доходность графики портфель'],
  ['Документы', 'documents', 'справки отчеты налог'],
  ['Автоинвестирование', 'autoinvest', 'стратегия'],
  ['Банковские реквизиты', 'profile-credentials', 'счет вывод'],
] as const;

const ACTIONS = [
  ['Пополнить счет', 'add-funds', 'деньги перевод сбп'],
  ['Вывести деньги', 'withdraw', 'вывод счет'],
  ['Рассчитать доходность', 'autoinvest-calculator-strategies', 'калькулятор стратегия'],
] as const;

/** The entries that have the searched text in their title or their further words. */
const find = (entries: typeof SCREENS | typeof ACTIONS, { search = '', limit = '5' }) =>
  entries
    .filter((entry) => `${entry[0]} ${entry[2]}`.toLowerCase().includes(search.toLowerCase()))
    .slice(0, Number(limit))
    .map(([title, route_path]) => ({ title, route_type: 'screen', route_path }));

export const homeSearchRoutes = [
  route('GET', '/invest/api/account/ui/search', { private: true }, ({ query }) => {
    const screens: object[] = find(SCREENS, query);
    // Here the typed text has to be part of this one phrase. The entry joins after the limit was
    // applied, so an empty search with the usual limit gives five screens and this one.
    if ('правила платформы'.includes((query.search ?? '').toLowerCase())) {
      const route_path = 'https://platform.example/doc-view/rules';
      screens.push({ title: 'Правила платформы', route_type: 'external', route_path });
    }
    return ok({ screens, actions: find(ACTIONS, query) });
  }),
];
