import { RequestFailure } from '#/api/client/errors';
import { readShape, type Shape } from '#/api/client/shape';
import { settings } from '#/settings';
import { inTime } from '#/utils/inTime';

/** What the service can suggest. */
export enum DadataType {
  Name = 'NAME',
  Address = 'ADDRESS',
  Company = 'PARTY',
  Email = 'EMAIL',
  Bank = 'BANK',
  FmsUnit = 'fms_unit',
}

export type DadataSuggestion = {
  value: string;
  /** Further details of the suggestion, which depend on the `DadataType`. */
  data?: Readonly<Record<string, unknown>>;
};

/** Milliseconds in which the whole answer must have come. */
const TIME_LIMIT = 15_000;

/** Asks the service for suggestions. Every error is a `RequestFailure`: it has no headers, and so can't log the key. */
export async function fetchSuggestions(
  type: DadataType,
  query: string,
  key = settings.suggestionsKey,
): Promise<DadataSuggestion[]> {
  const path = `/suggestions/api/4_1/rs/suggest/${type.toLowerCase()}`;
  const address = settings.suggestionsAddress + path;
  const failure = (message: string, status?: number) =>
    new RequestFailure({
      name: status ? 'RequestError' : 'NetworkError',
      message,
      method: 'POST',
      address,
      response: status ? { status, data: undefined } : undefined,
    });

  const isLost = () => failure('Network Error');

  async function exchange(signal: AbortSignal) {
    try {
      const response = await fetch(address, {
        method: 'POST',
        headers: {
          Accept: 'application/json',
          Authorization: `Token ${key}`,
          'Content-Type': 'application/json',
        },
        body: JSON.stringify({ count: 10, query }),
        // The service isn't part of the platform, and must not get the platform's cookies.
        credentials: 'omit',
        signal,
      });
      return { status: response.status, text: await response.text() };
    } catch {
      throw isLost();
    }
  }

  const { status, text } = await inTime({ timeout: TIME_LIMIT, fail: isLost }, exchange);
  if (status >= 400) {
    throw failure(`Request failed with status code ${status}`, status);
  }
  try {
    return readSuggestions(JSON.parse(text), type);
  } catch {
    throw failure('The answer is no JSON', status);
  }
}

/** What the forms show and send of a suggestion, by its type. */
const SHAPES: Partial<Record<DadataType, Shape>> = {
  [DadataType.Bank]: {
    value: '',
    data: {
      'bic?': '',
      'correspondent_account?': '',
      'name?': { 'payment?': '' },
      'address?': { 'value?': '' },
    },
  },
  [DadataType.Company]: {
    value: '',
    data: {
      'type?': '',
      'inn?': '',
      'kpp?': '',
      'ogrn?': '',
      'name?': { 'full?': '' },
      'management?': { 'name?': '' },
      'address?': { 'value?': '' },
    },
  },
};

/** Returns the suggestions of an answer, but for those that no form could show. */
function readSuggestions(answer: unknown, type: DadataType): DadataSuggestion[] {
  const { suggestions } = (answer ?? {}) as { suggestions?: unknown };
  const shape = SHAPES[type] ?? { value: '' };

  function isUsable(row: unknown): row is DadataSuggestion {
    try {
      // The row itself stays as it came, because the platform gets the whole of a chosen one.
      readShape(row, shape);
      return true;
    } catch {
      return false;
    }
  }

  return Array.isArray(suggestions) ? suggestions.filter(isUsable) : [];
}
