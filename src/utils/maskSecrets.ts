const MASK = '***';
const MAX_DEPTH = 12;

const SECRET_NAME =
  /token|passw|secret|authorization|cookie|credential|otp$|^pwd$|^sms_?id$|^(access|refresh)$|^jwt$|(api|integrity|private|shared)_?key$|(^|_)(client|visitor)_id$|^((http|url)_(query|fragment)|query_string)$/;
const SECRET_WORD = /(^|_)(pin|pincode|codes?)(_|$)/;
const HARMLESS_CODE = /(^|_)(status|error|http|currency|country|bank|zip|postal)_codes?$/;

function isSecretName(name: string): boolean {
  const words = name.replace(/([a-z\d])([A-Z])/g, '$1_$2').replace(/[^A-Za-z\d]+/g, '_');
  const plain = words.toLowerCase();
  return SECRET_NAME.test(plain) || (SECRET_WORD.test(plain) && !HARMLESS_CODE.test(plain));
}

/** Flags and absent values aren't masked: they give nothing away, and help to find a fault. */
const holdsSecret = (value: unknown) =>
  value !== null && value !== undefined && value !== '' && typeof value !== 'boolean';

/**
 * Copies a value for the log, without the secrets that would let a reader of the log sign in: tokens, passwords, codes,
 * the PIN, and the query strings of addresses.
 */
export function maskSecrets(value: unknown): unknown {
  return maskValue(value, []);
}

function maskValue(value: unknown, above: readonly object[]): unknown {
  if (typeof value === 'string') {
    return maskText(value, above);
  }
  if (typeof value === 'function') {
    return `[function ${value.name}]`;
  }
  if (typeof value !== 'object' || value === null || value instanceof Date) {
    return value;
  }
  if (above.includes(value)) {
    return '[circular]';
  }
  if (above.length >= MAX_DEPTH) {
    return '[too deep]';
  }
  return maskObject(value, [...above, value]);
}

function maskObject(value: object, above: readonly object[]): unknown {
  if (Array.isArray(value)) {
    return value.map((item) => maskValue(item, above));
  }
  if (value instanceof Error) {
    return maskError(value, above);
  }
  if (ArrayBuffer.isView(value) || value instanceof ArrayBuffer) {
    return '[binary]';
  }
  if (value instanceof Set) {
    return [...value].map((item) => maskValue(item, above));
  }
  // Phones load their code for addresses when `URL` is first named. Plain records, which are most, need none of it.
  if (value.constructor !== Object && value instanceof URL) {
    return maskText(String(value), above);
  }
  // Maps, headers, form data and query parameters hide their fields from `Object.entries`, but have an own `entries`.
  const { entries } = value as { entries?: unknown };
  const pairs =
    typeof entries === 'function'
      ? [...(entries.call(value) as Iterable<[unknown, unknown]>)]
      : Object.keys(value).map((name) => [name, readField(value, name)] as const);
  return Object.fromEntries(pairs.map(([name, field]) => maskField(String(name), field, above)));
}

function readField(owner: object, name: string): unknown {
  try {
    return (owner as Record<string, unknown>)[name];
  } catch {
    return '[unreadable]';
  }
}

function maskField(name: string, field: unknown, above: readonly object[]): [string, unknown] {
  return [name, isSecretName(name) && holdsSecret(field) ? MASK : maskValue(field, above)];
}

/** Copies an error. The copy keeps its class, name and stack, because crash reporting groups errors by them. */
function maskError(error: Error, above: readonly object[]): Error {
  const copy = Object.create(Object.getPrototypeOf(error)) as Error;
  for (const name of new Set(['name', 'message', 'stack', 'cause', ...Object.keys(error)])) {
    const field = readField(error, name);
    if (field !== undefined) {
      const [, masked] = maskField(name, field, above);
      Object.defineProperty(copy, name, { value: masked, enumerable: name !== 'stack' });
    }
  }
  return copy;
}

// These patterns must be fast, since a text may be a whole answer. None can match from the middle of a word, so each
// goes through a text only once.
const WORD = /[^\s"'<>]+/g;
const BEARER = /\b(bearer|token)\s+[\w.~+/=-]{8,}/gi;
const NAMED = /(?<![\w-])([\w-]+)(\\?["']?\s*[:=]\s*)/g;

/**
 * Matches the value after a name: a quoted text, a list, a record or a single word. It may lack its end, as in a text
 * that was cut off.
 */
const VALUE = new RegExp(
  [
    String.raw`\\"(?:(?!\\").)*(?:\\"|$)`,
    String.raw`"(?:[^"\\]|\\.?)*(?:"|$)`,
    String.raw`'[^']*(?:'|$)`,
    String.raw`[[{][^\]}]*(?:[\]}]|$)`,
    String.raw`[^\s,;&\]}"']+`,
  ].join('|'),
  'sy',
);

/** The most characters of a text that get into the log. Masking a whole error page would keep a phone busy for long. */
const LONGEST = 10_000;

function maskText(text: string, above: readonly object[]): string {
  if (text.length > LONGEST) {
    return `${maskText(text.slice(0, LONGEST), above)}… [${text.length} characters]`;
  }
  if (/^\s*[{[]/.test(text)) {
    try {
      return JSON.stringify(maskValue(JSON.parse(text), above));
    } catch {
      // The text isn't JSON, so the patterns below are used.
    }
  }
  return maskNamed(text.replace(WORD, maskQuery).replace(BEARER, `$1 ${MASK}`));
}

/** Masks the query and fragment of a word that is an address, but not the line and column of a stack trace. */
function maskQuery(word: string): string {
  const path = word.indexOf('/');
  const query = path < 0 ? -1 : word.slice(path).search(/[?#]./);
  const [place = ''] = /(:\d+){2}\)?$/.exec(word) ?? [];
  return query < 0 ? word : word.slice(0, path + query + 1) + MASK + place;
}

/** Masks each value that follows a secret's name and a colon or an equals sign in running text. */
function maskNamed(text: string): string {
  let masked = '';
  let end = 0;
  for (const { 0: head, 1: name = '', index } of text.matchAll(NAMED)) {
    VALUE.lastIndex = index + head.length;
    if (index >= end && isSecretName(name) && VALUE.test(text)) {
      masked += text.slice(end, index) + head + MASK;
      end = VALUE.lastIndex;
    }
  }
  return masked + text.slice(end);
}
