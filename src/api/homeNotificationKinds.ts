/** Whether an event is a message, or money that has moved. */
export enum NotificationKind {
  NOTIFICATION = 'notification',
  TRANSACTION = 'transaction',
}

export enum NotificationEventType {
  UNKNOWN = 0,
  REFILL = 110,
  WITHDRAW = 120,
  AUTO_WITHDRAW = 130,
  BONUS = 140,
  OTHER_INVESTMENT = 150,
  CONTRACT_ISSUE = 210,
  CONTRACT_DEFAULT = 220,
  CONTRACT_PAYMENT = 310,
  COLLECTION = 320,
  SALE = 330,
  PURCHASE = 340,
  AUTO_PURCHASE = 341,
  STRATEGY_PURCHASE = 342,
  CLAIM_NOTIFICATION = 510,
  CONTRACT_NOTIFICATION = 520,
  REJECT_NOTIFICATION = 530,
  ASSIGNMENTS_OF_RIGHTS = 540,
  REGULAR_ON = 550,
  PREMIUM_ON = 560,
  ULTRA_ON = 570,
}

/** The names of the types by which investors can filter events. The other types have no name. */
export const NotificationTypeNamesMap: Readonly<Record<number, string>> = {
  [NotificationEventType.REFILL]: 'Пополнение инвестиционного счета',
  [NotificationEventType.WITHDRAW]: 'Вывод с инвестиционного счета',
  [NotificationEventType.AUTO_WITHDRAW]: 'Автоматический вывод с инвестиционного счета',
  [NotificationEventType.BONUS]: 'Зачисление бонуса от платформы',
  [NotificationEventType.OTHER_INVESTMENT]: 'Зачисление от платформы',
  [NotificationEventType.CONTRACT_ISSUE]: 'Выдача займа',
  [NotificationEventType.CONTRACT_DEFAULT]: 'Дефолт',
  [NotificationEventType.CONTRACT_PAYMENT]: 'Платеж по займу',
  [NotificationEventType.COLLECTION]: 'Зачисление средств в рамках судебного взыскания',
  [NotificationEventType.SALE]: 'Продажа займа',
  [NotificationEventType.PURCHASE]: 'Покупка займа',
  [NotificationEventType.AUTO_PURCHASE]: 'Автоматическая покупка займа',
  [NotificationEventType.STRATEGY_PURCHASE]: 'Покупка займа по стратегии',
  [NotificationEventType.CLAIM_NOTIFICATION]: 'Уведомление о предстоящей реструктуризации',
  [NotificationEventType.CONTRACT_NOTIFICATION]: 'Уведомление о состоявшейся реструктуризации',
  [NotificationEventType.REJECT_NOTIFICATION]: 'Уведомление о несостоявшейся реструктуризации',
  [NotificationEventType.ASSIGNMENTS_OF_RIGHTS]: 'Уведомление о переуступке долга',
  [NotificationEventType.REGULAR_ON]: 'Подключение тарифа Базовый',
  [NotificationEventType.PREMIUM_ON]: 'Подключение тарифа Премиум',
};

/** The reason why the money of a transaction has moved. */
export enum TransactionOperationType {
  DEFAULT = 'default',
  COLLECTION = 'collection',
  INVESTMENT = 'investment',
  CONTRACT = 'contract',
  PAYMENT = 'payment',
  SALE = 'sale',
  PURCHASE = 'purchase',
}

/** The kind of a transaction between the investor and the platform itself. */
export enum TransactionInvestmentType {
  ADD_FUNDS = 0,
  WITHDRAW = 1,
  BONUS = 2,
  BONUS_3 = 3,
  COMPENSATION = 4,
  CESSION = 5,
  AUTO_WITHDRAW = 11,
}
