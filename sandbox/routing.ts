import type { FormPart } from './requestBody';
import type { Account, World } from './world/world';

/** The names in braces of a path such as "/loans/{loan_id}/buy". */
type ParameterNames<Path extends string> = Path extends `${string}{${infer Name}}${infer Rest}`
  ? Name | ParameterNames<Rest>
  : never;

export type Call<Path extends string = string, Private extends boolean = boolean> = {
  params: Record<ParameterNames<Path>, string>;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Fields of a JSON body; empty without one. */
  body: Record<string, unknown>;
  /** Parts of a multipart body; empty without one. */
  parts: FormPart[];
  /** The account that the request's access token belongs to. */
  account: Private extends true ? Account : undefined;
  world: World;
  /** The address at which the client reached the sandbox, such as "http://127.0.0.1:8080". */
  origin: string;
};

export type Route = {
  method: string;
  path: string;
  private: boolean;
  /** Returns the body of the answer, or throws a `Refusal`. */
  answer: (call: never) => unknown;
};

export function route<const Path extends string, Private extends boolean = false>(
  method: 'GET' | 'POST',
  path: Path,
  access: { private?: Private },
  answer: (call: Call<Path, Private>) => unknown,
): Route {
  return { method, path, private: access.private ?? false, answer };
}

/** Thrown to answer a request with an error status. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(`Refused with status ${status}`);
  }
}

/** Returned by a route to answer with something other than JSON, such as a picture. */
export class Content {
  constructor(
    readonly type: string,
    readonly content: Buffer | string,
  ) {}
}

/** The platform's usual successful answer. The fields of `more` are added beside `data`. */
export function ok<Data>(data: Data, more: Record<string, unknown> = {}) {
  return { status: 'OK', data, ...more };
}

/** The answer to a failed request. A fault of the sandbox itself becomes a 500 with its text. */
export function refusalFor(error: unknown): Refusal {
  return error instanceof Refusal ? error : new Refusal(500, { detail: String(error) });
}

export function notFound(): Refusal {
  return new Refusal(404, { status: 'error', error: 'Не найдено' });
}

/** Reads a required text field, and refuses a request without it. */
export function readText(body: Record<string, unknown>, field: string): string {
  const text = body[field];
  if (typeof text !== 'string' || !text) {
    throw new Refusal(400, { [field]: ['Обязательное поле.'] });
  }
  return text;
}

/** Matches a path: "/loans/7" and the template "/loans/{id}" give `{ id: '7' }`. Without a match it is undefined. */
export function matchPath(template: string, path: string): Record<string, string> | undefined {
  const expected = template.split('/');
  const actual = path.split('/');
  if (expected.length !== actual.length) {
    return undefined;
  }
  const params: Record<string, string> = {};
  for (const [index, part] of expected.entries()) {
    const given = actual[index] as string;
    const name = /^\{(\w+)\}$/.exec(part)?.[1];
    if (name && given) {
      params[name] = decodeURIComponent(given);
    } else if (part !== given) {
      return undefined;
    }
  }
  return params;
}
