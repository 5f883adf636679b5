/*
 * Builds the list of alerts from the investor's stage and contracts, the latest app version and
 * the version of the app that asks. The order of the array is the order of the result; entries
 * whose condition fails are dropped at the end. Some dates are counted from today, so they move
 * along with the day of the request.
 */
import { addDays, today } from './loans';
import type { Account, World } from './world';

/**
 * An app that sends no version differs from the latest one and is therefore told to update.
 */
type AskingApp = { platform?: string; version?: string };

/** What the home screen tells the investor, the most urgent first. */
export function makeAlerts({ stage, contracts }: Account, { versions }: World, app: AskingApp) {
  // For a day such as 2031-05-14 this is 2031-05, which gives the bonus the key `bonus_2031-05`
  // and the start date 2031-05-01. The key thus changes with each month.
  const month = today().slice(0, 7);
  // Contracts in default are not counted here, nor in the badge.
  const late = contracts.filter(({ status }) => status === 'overdue' || status === 'delayed');
  // A condition must yield exactly `false` to leave its alert out, as the filter removes nothing
  // else. That is why the late payments compare `late.length > 0`: a bare length of 0 would stay
  // in the list as a number.
  return [
    stage < 41 && {
      key: 'identification',
      title: 'Пройдите идентификацию',
      text: 'Подтвердите паспорт и статус инвестора, чтобы <b>инвестировать без ограничений</b>.',
      mobile_theme: 'identification',
      button_text: 'Продолжить',
      button_type: 'manage-qualification',
    },
    app.version !== versions.latest && {
      key: `update_${versions.latest}`,
      title: 'Вышло обновление',
      text: 'В новой версии приложения стало удобнее.',
      closable: true,
      max_app_version: versions.latest,
      button_text: 'Обновить',
      button_type: 'update-app',
    },
    late.length > 0 && {
      key: 'late_payments',
      title: 'Задержки платежей',
      text: 'Некоторые заёмщики платят с опозданием. <a href="/portfolio">Посмотреть портфель</a>',
      mobile_theme: 'warning',
      badge: late.length,
      closable: true,
      important: true,
    },
    {
      key: `bonus_${month}`,
      title: 'Бонус за пополнение',
      text: '<p>Пополните счёт и получите бонус:</p><ul><li>от 50 000 ₽ — 500 ₽;</li><li>от 100 000 ₽ — 1 500 ₽.</li></ul>',
      start_date: `${month}-01`,
      end_date: addDays(today(), 10),
      investment: { amount: 50_000 },
      mobile_theme: 'bonus',
      closable: true,
      important: true,
      button_text: 'Пополнить',
      button_type: 'money-topup',
    },
    {
      key: 'invite',
      title: 'Пригласите друга',
      text: 'Вы и ваш друг получите по 1 000 ₽.',
      status: 'Бессрочно',
      mobile_theme: 'invite',
      closable: true,
      button_text: 'Поделиться ссылкой',
      button_type: 'referral',
    },
    {
      key: 'month_results',
      title: 'Итоги месяца',
      text: 'Инвесторы выдали 48 займов и заработали 61 млн ₽.',
      image: '/invest/media/companies/2.png',
      closable: true,
    },
    {
      key: 'report',
      title: 'Отчет платформы',
      text: 'Опубликован отчет за прошлый квартал.',
      closable: true,
      button_text: 'Смотреть отчет',
      button_type: 'link',
      button_link: '/doc-view/quarter',
    },
    {
      key: 'new_rules',
      title: 'Новые правила рынка',
      text: 'С нового месяца продавать займы станет проще. <a href="/invest/v3/news/57-new-rules">Что изменится</a>',
      start_date: addDays(today(), 7),
      closable: true,
    },
    { key: 'desktop', title: 'Новый личный кабинет', text: 'Только на сайте.', hide_mobile: true },
  ].filter((alert) => alert !== false);
}
