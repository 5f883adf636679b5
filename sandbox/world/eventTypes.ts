/** The platform's numbers for the types of events. */
export const EVENT = {
  refill: 110,
  withdrawal: 120,
  bonus: 140,
  issue: 210,
  default: 220,
  payment: 310,
  sale: 330,
  purchase: 340,
  claim: 510,
  restructured: 520,
  premium: 560,
} as const;

type EventType = (typeof EVENT)[keyof typeof EVENT];

type Operation = { operation_type: string; type?: number };

/** How the platform names the operation behind an event. An event without an operation is only a message. */
const OPERATIONS: Partial<Record<EventType, Operation>> = {
  [EVENT.refill]: { operation_type: 'investment', type: 0 },
  [EVENT.withdrawal]: { operation_type: 'investment', type: 1 },
  [EVENT.bonus]: { operation_type: 'investment', type: 2 },
  [EVENT.issue]: { operation_type: 'contract' },
  [EVENT.default]: { operation_type: 'default' },
  [EVENT.payment]: { operation_type: 'payment' },
  [EVENT.sale]: { operation_type: 'sale' },
  [EVENT.purchase]: { operation_type: 'purchase' },
};

type Row = { title: string; type: string; value: number | string; optional?: boolean };

/** An event that has no id yet. Its `details` are left out of the list, and sent when this event is opened. */
export type NewEvent = {
  event_type: EventType;
  /** Moscow time, such as "2025-03-09T10:00:00+03:00". Dates in this form can be sorted as text. */
  date: string;
  title?: string;
  loan_id?: number;
  loan_name?: string;
  loan_isin?: string;
  company?: string;
  income?: number;
  expense?: number;
  revenue?: number;
  loss?: number;
  /** What a trade has earned: by how much its money differs from the debt that was traded. */
  gain?: number;
  details?: { data?: Row[]; items_title?: string; items?: string[]; notes?: string };
};

/** Something that happened to an account. */
export type AccountEvent = NewEvent &
  Partial<Operation> & { id: number; kind: 'notification' | 'transaction' };

export function makeEvent(id: number, event: NewEvent): AccountEvent {
  const operation = OPERATIONS[event.event_type];
  return { ...event, ...operation, id, kind: operation ? 'transaction' : 'notification' };
}

export const amountRow = (title: string, value: number): Row => ({ title, type: 'amount', value });

/** The event of a top-up. */
export const refillOf = (amount: number) => ({
  event_type: EVENT.refill,
  income: amount,
  details: { data: [amountRow('Сумма', amount)] },
});
