/*
 * Records and file lists both become pairs of key and field, which `sendForm` turns into a form
 * and posts in the caller's session. Picked copies are held from the call until the request has
 * ended, whether it succeeds or fails.
 */
import { formFile, type LocalFile } from '#/platform/formFile';
import { keepIfCopy } from '#/platform/pickedCopies';

import { apiPostRequest, type Options, type Path } from './request';
import { callersSession, callInSession } from './session';

export type UploadPart = { key: string; file: LocalFile };

type Field = string | number | boolean | LocalFile;

/** Sends a form with one part per field, in the record's order. */
export async function apiPostMultipart<Answer>(
  path: Path,
  fields: Readonly<Record<string, Field>>,
  options?: Options<Answer>,
) {
  return sendForm<Answer>(path, Object.entries(fields), options);
}

/**
 * The parts stay a list of pairs, because a record couldn't hold the same key twice. The limit is
 * ten minutes instead of the usual one.
 */
export async function apiUploadFiles<Answer>(path: Path, parts: readonly UploadPart[]) {
  const fields = parts.map(({ key, file }) => [key, file] as const);
  return sendForm<Answer>(path, fields, { timeout: 600_000 });
}

/** The platform reads the documents, so that its errors may name what is in them. */
async function sendForm<Answer>(
  path: Path,
  fields: readonly (readonly [string, Field])[],
  options?: Options<Answer>,
) {
  // The session and the holds on the files are taken before the first `await`, so the caller may
  // release its own hold as soon as the call returns.
  const session = callersSession();
  const copies = fields.map(([, field]) =>
    typeof field === 'object' ? keepIfCopy(field.uri) : undefined,
  );
  try {
    const form = await makeForm(fields);
    const send = () => apiPostRequest<Answer>(path, form, { ...options, isConfidential: true });
    // Without `await`, the `finally` block would release the files while the request is still
    // running.
    return await callInSession(session, send);
  } finally {
    copies.forEach((release) => release?.());
  }
}

async function makeForm(fields: readonly (readonly [string, Field])[]): Promise<FormData> {
  // `Promise.all` keeps the order of the fields, whichever file is ready first, and one file that
  // fails rejects the whole form before anything is sent.
  const parts = await Promise.all(
    fields.map(async ([key, field]) => {
      const part = typeof field === 'object' ? await formFile(field) : String(field);
      return [key, part] as const;
    }),
  );
  const form = new FormData();
  parts.forEach(([key, part]) => form.append(key, part));
  return form;
}
