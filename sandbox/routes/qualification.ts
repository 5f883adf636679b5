import { Refusal, route } from '../routing';

export const qualificationRoutes = [
  route('GET', '/invest/api/qualification', { private: true }, ({ account }) => ({
    status: 'OK',
    state: { stage: account.stage },
  })),
  route('POST', '/invest/api/upload', { private: true }, ({ parts, account }) => {
    const files = parts.filter(({ filename }) => filename !== undefined);
    if (files.length === 0) {
      throw new Refusal(400, { detail: 'Файл не передан' });
    }
    const documents: Record<string, number[]> = {};
    for (const file of files) {
      const id = account.documents.push(file);
      (documents[file.name] ??= []).push(id);
    }
    return { status: 'OK', documents };
  }),
];
