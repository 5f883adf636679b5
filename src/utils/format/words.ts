/** The forms of a noun after a number, as in "1 день", "2 дня" and "5 дней". */
type WordForms = readonly [one: string, few: string, many: string];

/** Keys ending in `_parental` hold the forms after "больше" and "меньше". */
const WORDS = {
  day: ['день', 'дня', 'дней'],
  day_parental: ['дня', 'дней', 'дней'],
  cday: ['календарный день', 'календарных дня', 'календарных дней'],
  month: ['месяц', 'месяца', 'месяцев'],
  month_parental: ['месяца', 'месяцев', 'месяцев'],
  year: ['год', 'года', 'лет'],
  rub: ['рубль', 'рубля', 'рублей'],
  penny: ['копейка', 'копейки', 'копеек'],
  company: ['компания', 'компании', 'компаний'],
  business: ['бизнес', 'бизнеса', 'бизнесов'],
  percent: ['процент', 'процента', 'процентов'],
  seconds: ['секунда', 'секунды', 'секунд'],
  minutes: ['минута', 'минуты', 'минут'],
  hours: ['час', 'часа', 'часов'],
  hours_parental: ['часа', 'часов', 'часов'],
  chars: ['символ', 'символа', 'символов'],
  chars_parental: ['символа', 'символов', 'символов'],
  contracts: ['контракт', 'контракта', 'контрактов'],
  contracts_parental: ['контракта', 'контрактов', 'контрактов'],
  values: ['значение', 'значения', 'значений'],
  transactions: ['транзакция', 'транзакции', 'транзакций'],
} satisfies Record<string, WordForms>;

export type WordKey = keyof typeof WORDS;

/** Chooses the form of a noun after a number. Negative numbers take the form for many. */
export function buildWordForm(n: number, [one, few, many]: WordForms): string {
  const tens = Math.floor(n / 10) % 10;
  const last = n % 10;
  if (tens === 1) {
    return many;
  }
  if (last === 1) {
    return one;
  }
  return last >= 2 && last <= 4 ? few : many;
}

export function wordForm(n: number, key: WordKey): string {
  return buildWordForm(n, WORDS[key]);
}

/** Writes a value as it is, followed by the noun in the form that goes with the value's whole part. */
export function numWordForm(
  value: number | string | null | undefined,
  key: WordKey,
  empty = '',
): string {
  const n = Number.parseInt(String(value), 10);
  return Number.isNaN(n) ? empty : `${value} ${wordForm(n, key)}`;
}
