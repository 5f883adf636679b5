import { decodeHTML } from 'entities/decode';

import type { NewsEntry } from '#/api/homeNews';
import { parseDate } from '#/utils/format/parseDate';

/** The title as it is read. The platform writes quotation marks as character references, such as "&laquo;". */
export const getNewsTitle = (news?: Pick<NewsEntry, 'title'> | null) =>
  decodeHTML(news?.title ?? '');

export const getNewsDate = ({ date }: Pick<NewsEntry, 'date'>) =>
  parseDate(date, true)?.format('DD / MM / YYYY') ?? '';
