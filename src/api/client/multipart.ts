import { formFile, type LocalFile } from '../../platform/formFile';
import type { RequestOptions } from './http';
import { apiPostRequest, type Path } from './request';

export type UploadPart = { key: string; file: LocalFile };

type Field = string | number | boolean | LocalFile;

/** Sends a form with one part per field, in the record's order. */
export async function apiPostMultipart<Answer>(
  path: Path,
  fields: Readonly<Record<string, Field>>,
  options?: RequestOptions,
) {
  return apiPostRequest<Answer>(path, await makeForm(Object.entries(fields)), options);
}

export async function apiUploadFiles<Answer>(path: Path, parts: readonly UploadPart[]) {
  const form = await makeForm(parts.map(({ key, file }) => [key, file]));
  return apiPostRequest<Answer>(path, form, { timeout: 600_000 });
}

async function makeForm(fields: readonly [string, Field][]): Promise<FormData> {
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
