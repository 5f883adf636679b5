/** Parts of an answer that aren't data. */
const ENVELOPE = new Set(['status', 'error', 'total']);

const mapRecord = (record: object, change: (value: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value, name)]));

/** Puts something else in the place of the data. */
const replaceData = (stand: unknown) => (answer: object) =>
  mapRecord(answer, (value, name) => (ENVELOPE.has(name) ? value : stand));

/** Changes every list of an answer, also those inside records and rows. */
function changeLists(value: unknown, change: (list: unknown[]) => unknown): unknown {
  if (Array.isArray(value)) {
    return change(value.map((item) => changeLists(item, change)));
  }
  return typeof value === 'object' && value !== null
    ? mapRecord(value, (member) => changeLists(member, change))
    : value;
}

/** Ways in which a faulty server or proxy could spoil an answer whose status still says that all is well. */
const WAYS = {
  'record for data': replaceData({}),
  'list for data': replaceData([]),
  'text for data': replaceData('нет'),
  'empty members': (answer: object) =>
    mapRecord(answer, (value) =>
      typeof value === 'object' && value !== null && !Array.isArray(value)
        ? mapRecord(value, () => null)
        : value,
    ),
  'record for lists': (answer: object) => changeLists(answer, () => ({})),
  'null in lists': (answer: object) => changeLists(answer, (list) => [null, ...list, null]),
  'list for answer': () => [],
  'web page': () => '<!doctype html><title>Вход в сеть Wi-Fi</title>',
} satisfies Record<string, (answer: object) => unknown>;

export type Malformation = keyof typeof WAYS;

export const MALFORMATIONS = Object.keys(WAYS) as Malformation[];

export const malform = (answer: unknown, way: Malformation): unknown =>
  typeof answer === 'object' && answer !== null ? WAYS[way](answer) : answer;
