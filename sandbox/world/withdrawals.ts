import { happen } from './events';
import { amountRow, EVENT } from './eventTypes';
import type { Account } from './world';

export type BankDetails = Account['credentials'];

/** Sends money to the investor's bank account. */
export const withdraw = (account: Account, amount: number) =>
  happen(account, {
    event_type: EVENT.withdrawal,
    expense: amount,
    details: { data: [amountRow('Сумма', amount)] },
  });

export const areComplete = (details: BankDetails) => Object.values(details).every(Boolean);

/** What is wrong with each field of new bank details. */
export function findFaults({ account, bic, bank, corr_account }: BankDetails) {
  const isOfBank = corr_account.endsWith(bic.slice(-3));
  const faults = {
    account: !/^(40817|407|40802)\d+$/.test(account) && 'Такой счет не может принять перевод.',
    bic: !/^04\d{7}$/.test(bic) && 'БИК состоит из 9 цифр и начинается с 04.',
    bank: !bank && 'Обязательное поле.',
    corr_account: !isOfBank && 'Последние три цифры не совпадают с БИК банка.',
  };
  const found = Object.entries(faults).filter(([, fault]) => fault);
  return Object.fromEntries(found.map(([field, fault]) => [field, [fault]]));
}
