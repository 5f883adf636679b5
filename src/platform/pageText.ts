/** Inserts markup at the very start of a page, but after its doctype. */
const withStart = (html: string, markup: string) =>
  html.replace(/^\s*(<!doctype[^>]*>)?/i, (start) => start + markup);

export function scriptElement(script: string): string {
  // In a string of the script, `</script` would end the script's element, and `<!--` could hide its end.
  const safe = script.replace(/<(?=\/script|!--)/gi, '\\x3C');
  return `<script>${safe}</script>`;
}

export const withFirstScript = (html: string, script: string) =>
  withStart(html, scriptElement(script));

export const withBaseUrl = (html: string, url: string) =>
  withStart(html, `<base href="${url.replaceAll('"', '%22')}">`);
