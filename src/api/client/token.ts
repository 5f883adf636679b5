/** Resolves to the current access token, or to null while nobody is signed in. */
export type TokenProvider = () => Promise<string | null>;

let tokenProvider: TokenProvider | undefined;

/** A later provider takes the place of the earlier one. */
export function registerTokenProvider(provider: TokenProvider) {
  tokenProvider = provider;
}

export async function getToken(): Promise<string | null> {
  return tokenProvider ? tokenProvider() : null;
}
