import { useMemo } from 'react';

import { settings } from '#/settings';
import { isOwnAddress, withAccessToken } from '#/utils/platformAddress';

export type ImageCache = 'default' | 'reload' | 'force-cache';

/** What an image control takes: the id of a picture that ships with the app, or an address. */
export type ImageSource = number | { uri: string; cache?: ImageCache };

/** A picture to show: the id of one that ships with the app, or an address or path from the platform. */
export type ImageReference = number | string | null | undefined;

/** Completes a path. An address stays as it is, and so does a picture that is itself written as one ("data:"). */
export const buildImageUri = (path: string) =>
  /^(https?:\/\/|data:)/.test(path) ? path : settings.platformAddress + path;

export function buildImageSource(
  source: ImageReference,
  fallback?: ImageReference,
  cache?: ImageCache,
): ImageSource | undefined {
  const reference = source || fallback;
  if (!reference) {
    return undefined;
  }
  return typeof reference === 'string'
    ? { uri: buildImageUri(reference), ...(cache && { cache }) }
    : reference;
}

/** Always loads the picture anew, because it may change while its address stays the same. */
export const buildImageSourceWithReload = (source: ImageReference) =>
  buildImageSource(source, undefined, 'reload');

/** Loads a picture that only the signed-in investor may see. The token is sent to the platform's own hosts only. */
export function buildImageSourceWithAccessToken(
  token: string | null | undefined,
  url: string | null | undefined,
): ImageSource | undefined {
  const isForToken = url && isOwnAddress(buildImageUri(url));
  return buildImageSourceWithReload(isForToken ? withAccessToken(url, token) : url);
}

export function getUri(source: string | ImageSource | undefined): string | undefined {
  return typeof source === 'object' ? source.uri : typeof source === 'string' ? source : undefined;
}

export const useImageSource = (
  source: ImageReference,
  fallback?: ImageReference,
  cache?: ImageCache,
) => useMemo(() => buildImageSource(source, fallback, cache), [source, fallback, cache]);
