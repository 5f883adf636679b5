/*
 * Lists an investor's documents and draws them, and several reports, as small HTML pages. The list
 * is asked for by the app with its token, while the pages take the token from their address and
 * find the account in drawPage. Reports differ only in their name, their title and the function
 * that turns the query into a line of text.
 */
import { type Call, Content, notFound, ok, Refusal, route } from '../routing';

const DOCUMENTS = [
  'Договор об оказании услуг инвестиционной платформы',
  'Согласие на обработку персональных данных',
  'Декларация о рисках',
];

const PATH = '/invest/api/docs';

/** Answers with a page that the browser opens. Browsers send no header with the token, so the address has to have it. */
function drawPage({ query, world }: Call, title: string, text = ''): Content {
  const account = world.accountOf(query.access_token ?? '');
  if (!account) {
    throw new Refusal(401, { detail: 'Токен недействителен' });
  }
  return new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="ru">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <h1>${title}</h1>
  <p>${account.info.name}</p>
  <p>${text}</p>
</html>`,
  );
}

function readDay({ query }: Call, name: string): string {
  // Without a match the list is empty and day stays undefined, which the next check catches.
  // 2026-12-31 comes out as 31.12.2026.
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)$/.exec(query[name] ?? '') ?? [];
  if (!day) {
    throw new Refusal(400, { [name]: ['Ожидается дата вида 2026-12-31'] });
  }
  return `${day}.${month}.${year}`;
}

/**
 * The start is read first, so if both dates are malformed the refusal names start_date alone.
 */
const period = (call: Call) => `${readDay(call, 'start_date')} – ${readDay(call, 'end_date')}`;

function readYear({ query }: Call): string {
  if (!/^20\d\d$/.test(query.year ?? '')) {
    throw new Refusal(400, { year: ['Ожидается год'] });
  }
  return `${query.year} год`;
}

/**
 * The description is worked out before drawPage runs, so a malformed date is refused with 400 even
 * when the token is wrong as well.
 */
const report = (name: string, title: string, describe: (call: Call) => string) =>
  route('GET', `${PATH}/${name}`, {}, (call) => drawPage(call, title, describe(call)));

export const documentRoutes = [
  route('GET', PATH, { private: true }, () => ({
    status: 'OK',
    docs: DOCUMENTS.map((title, index) => ({ title, url: `${PATH}/files/${index}` })),
  })),
  route('GET', `${PATH}/files/{index}`, {}, (call) => {
    // The index is the title's place in DOCUMENTS, so reordering that list changes what existing
    // addresses open. An index that is no number or is out of range finds nothing.
    const title = DOCUMENTS[Number(call.params.index)];
    if (!title) {
      throw notFound();
    }
    return drawPage(call, title);
  }),
  route('GET', `${PATH}/tax_declaration_docs`, { private: true }, () => ok(null)),
  report('revenue_report', 'Справка о доходе', period),
  report('company_revenue_report', 'Расширенная справка о доходах', period),
  report('account_state', 'Справка о состоянии счёта', (call) => readDay(call, 'end_date')),
  report('tax_declaration_instruction', 'Данные для заполнения 3-НДФЛ', readYear),
];
