import type { IncomingMessage } from 'node:http';

import type { Response as UndiciResponse } from 'undici-types';

import { Refusal } from './routing';

const LARGEST_BODY = 32 * 1024 * 1024;

export class FormPart {
  constructor(
    readonly name: string,
    readonly content: Buffer,
    /** Only files have a `filename` and a `type`. */
    readonly filename?: string,
    readonly type?: string,
  ) {}

  /** `GET /sandbox/requests` is read by people, who need a file's size and not its bytes. */
  toJSON() {
    const { name, filename, type, content } = this;
    return filename === undefined
      ? { name, content: content.toString() }
      : { name, filename, type, size: content.length };
  }
}

/** Fields of a JSON body, or the parts of a form. */
export async function readBody(
  request: IncomingMessage,
): Promise<Record<string, unknown> | FormPart[] | undefined> {
  const bytes = await readBytes(request);
  if (bytes.length === 0) {
    return undefined;
  }
  const type = request.headers['content-type'] ?? '';
  try {
    return /^multipart\/form-data\b/i.test(type) ? await readForm(bytes, type) : readFields(bytes);
  } catch {
    throw new Refusal(400, { detail: 'Тело запроса не разобрать' });
  }
}

async function readBytes(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // A body that is too large is still read to its end. Otherwise the client would see a broken connection
    // instead of the refusal.
    if (size <= LARGEST_BODY) {
      chunks.push(chunk);
    }
  }
  if (size > LARGEST_BODY) {
    throw new Refusal(413, { detail: 'Слишком большой файл' });
  }
  return Buffer.concat(chunks);
}

function readFields(bytes: Buffer): Record<string, unknown> {
  const value: unknown = JSON.parse(bytes.toString());
  if (typeof value !== 'object' || value === null || Array.isArray(value)) {
    throw new TypeError('An object was expected');
  }
  return value as Record<string, unknown>;
}

// React Native's types replace Node's here, and don't let the parts of a form be listed.
const NodeResponse = Response as unknown as typeof UndiciResponse;

async function readForm(bytes: Buffer, type: string): Promise<FormPart[]> {
  const form = await new NodeResponse(bytes, { headers: { 'Content-Type': type } }).formData();
  return Promise.all(
    Array.from(form, async ([name, value]) =>
      typeof value === 'string'
        ? new FormPart(name, Buffer.from(value))
        : new FormPart(name, Buffer.from(await value.arrayBuffer()), value.name, value.type),
    ),
  );
}
