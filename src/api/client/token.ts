/**
 * Resolves to the current access token, or to null while nobody is signed in. A token that the platform has refused is
 * exchanged first, unless that has happened already.
 */
export type TokenProvider = (refused?: string) => Promise<string | null>;

let tokenProvider: TokenProvider | undefined;

/** A later provider takes the place of the earlier one. */
export function registerTokenProvider(provider: TokenProvider) {
  tokenProvider = provider;
}

export async function getToken(refused?: string): Promise<string | null> {
  return tokenProvider ? tokenProvider(refused) : null;
}
