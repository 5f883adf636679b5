/** Puts markup before all else in a page, but behind its doctype. */
const withStart = (html: string, markup: string) =>
  html.replace(/^\s*(<!doctype[^>]*>)?/i, (start) => start + markup);

export function withFirstScript(html: string, script: string): string {
  // Inside a script's own texts these would end the script's element.
  const safe = script.replace(/<(?=\/script|!--)/gi, '\\x3C');
  return withStart(html, `<script>${safe}</script>`);
}

export const withBaseUrl = (html: string, url: string) =>
  withStart(html, `<base href="${url.replaceAll('"', '%22')}">`);
