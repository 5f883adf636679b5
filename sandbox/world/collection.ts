import { addDays, daysSince } from './loans';

const PRETRIAL = 10;
const COURT = 20;

/** Steps of debt collection. `after` counts the days since the first missed payment. */
const STEPS = [
  { after: 3, type: PRETRIAL, message: 'Заёмщику направлена претензия.', papers: ['Претензия'] },
  {
    after: 17,
    type: PRETRIAL,
    message:
      'Заёмщик объясняет задержку оплаты по госконтракту и обещает внести платёж до конца месяца.',
    papers: [],
  },
  {
    after: 62,
    type: COURT,
    message: 'В суд подано исковое заявление.',
    papers: ['Исковое заявление', 'Расчёт задолженности'],
  },
  {
    after: 95,
    type: COURT,
    message: 'Суд удовлетворил иск в полном объёме.',
    papers: ['Решение суда'],
  },
  { after: 140, type: COURT, message: 'Приставы возбудили исполнительное производство.' },
];

/** The debt collection so far, the oldest step first; none without a missed payment. */
export function makeCollection({ id }: { id: number }, missedSince: string | undefined) {
  if (!missedSince) {
    return [];
  }
  const days = daysSince(missedSince);
  return STEPS.filter(({ after }) => after <= days).map(
    ({ after, type, message, papers }, index) => ({
      type,
      message,
      id: id * 10 + index,
      date: addDays(missedSince, after),
      files: papers?.map((title, paper) => ({
        id: id * 100 + index * 10 + paper,
        title,
        url: `/media/collection/${id}-${index + 1}-${paper + 1}.pdf`,
      })),
    }),
  );
}
