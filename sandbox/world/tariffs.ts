import { COMMISSION } from './orders';

/** The features of the tariffs: how a value is shown, its title, and the values of the three tariffs. */
const FEATURES = [
  ['check', 'Автоинвестирование', 'True', 'True', 'True'],
  ['check', 'Автоинвестирование с расширенными настройками', 'False', 'True', 'True'],
  ['check', 'Персональный менеджер', 'False', 'True', 'True'],
  ['percent', 'Комиссия за продажу займов', COMMISSION.sell, COMMISSION.sell, COMMISSION.sell],
  ['percent', 'Кэшбэк за пополнение', null, 0.01, 0.015],
  ['amount', 'Плата за обслуживание в месяц', 0, 0, 0],
  ['text', 'Вывод средств', '3 дня', '1 день', 'В тот же день'],
  ['check', 'Двухфакторная аутентификация', 'False', 'True', 'True'],
] as const;

/** Explanations under single values, by the feature's title. */
const DESCRIPTIONS: Readonly<Record<string, readonly (string | undefined)[]>> = {
  'Кэшбэк за пополнение': [undefined, 'в первый месяц', 'каждый месяц'],
  'Вывод средств': ['рабочих', 'рабочий', 'при заявке до 15:00'],
};

const TARIFFS = [
  { type: 10, title: 'Стандартный', activation_amount: 0 },
  { type: 20, title: 'Премиум', activation_amount: 500_000 },
  { type: 30, title: 'Ультра', activation_amount: 10_000_000 },
];

/** The tariffs as an account sees them. Only a higher one than its own can be connected. */
export const listTariffs = (accountType: number) =>
  TARIFFS.map(({ type: number, title: name, activation_amount }, column) => ({
    type: number,
    title: name,
    activation_amount,
    rules_url: `/doc-view/tariffs/${number}`,
    allow_activate: number > accountType,
    features: FEATURES.map(([type, title, ...values]) => ({
      type,
      title,
      value: values[column],
      value_description: DESCRIPTIONS[title]?.[column],
    })),
  }));
