const mapRecord = (record: object, change: (value: unknown, name: string) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value, name)]));

/** Puts something else in the place of the data, wherever in the answer they are. */
const replaceData = (other: unknown) => (answer: object) =>
  mapRecord(answer, (value) => (typeof value === 'object' ? other : value));

/** Changes every list of an answer, also those inside records and rows. */
function changeLists(value: unknown, change: (list: unknown[]) => unknown): unknown {
  if (Array.isArray(value)) {
    return change(value.map((item) => changeLists(item, change)));
  }
  return typeof value === 'object' && value !== null
    ? mapRecord(value, (member) => changeLists(member, change))
    : value;
}

/** The members that hold one of a few values, to which the platform may add. */
const ENUMS =
  /(^|_)(status|type|kind|stage|strategy|role|quality|profitability|reaction|alignment)$/;

/** Puts values that no version of the app knows into the records inside an answer. The answer's own status stays. */
function renewValues(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(renewValues);
  }
  const isRecord = typeof value === 'object' && value !== null;
  return isRecord ? mapRecord(value, (member, name) => renewValue(member, name)) : value;
}

function renewValue(value: unknown, name: string) {
  const isEnum = ENUMS.test(name);
  return isEnum && typeof value === 'string'
    ? 'newer'
    : isEnum && typeof value === 'number'
      ? 987
      : renewValues(value);
}

/**
 * Ways in which a faulty platform could spoil an answer whose status still says that all is well. The last one is no
 * fault: the platform may have learnt something since the app was installed.
 */
const SPOILED = {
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
  'newer values': (answer: object) => mapRecord(answer, renewValues),
} satisfies Record<string, (answer: object) => unknown>;

/** What a proxy could answer in the platform's place, which then never gets the request. */
const FOREIGN = {
  'list for answer': [],
  'web page': '<!doctype html><title>Вход в сеть Wi-Fi</title>',
};

export type Malformation = keyof typeof SPOILED | keyof typeof FOREIGN;

export const MALFORMATIONS = Object.keys({ ...SPOILED, ...FOREIGN }) as Malformation[];

/** Answers a request in a malformed way. `carryOut` gives the platform's own answer. */
export async function malform(way: Malformation, carryOut: () => unknown): Promise<unknown> {
  if (way in FOREIGN) {
    return FOREIGN[way as keyof typeof FOREIGN];
  }
  const answer = await carryOut();
  return typeof answer === 'object' && answer !== null
    ? SPOILED[way as keyof typeof SPOILED](answer)
    : answer;
}
