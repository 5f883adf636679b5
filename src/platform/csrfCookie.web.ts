export async function readCookie(name: string): Promise<string | undefined> {
  const cookies = document.cookie.split('; ');
  return cookies.find((cookie) => cookie.startsWith(`${name}=`))?.slice(name.length + 1);
}

/** The browser keeps cookies where the page can read them. */
export function keepCookie(_name: string, _headers: Headers) {}
