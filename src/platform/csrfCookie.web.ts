export async function readCookie(name: string): Promise<string | undefined> {
  const cookies = document.cookie.split('; ');
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
}

/** Does nothing, because a page can read the browser's cookies itself. */
export function keepCookie(_name: string, _headers: Headers) {}

/** Returns false, because the browser's cookie is never another one than its copy. */
export async function renewCookie(_name: string, _refused: string | undefined): Promise<boolean> {
  return false;
}
