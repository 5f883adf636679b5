export async function readCookie(name: string): Promise<string | undefined> {
  const cookies = document.cookie.split('; ');
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
}

/** Does nothing, because a page can read the browser's cookies itself. */
export function keepCookie(_name: string, _headers: Headers) {}
