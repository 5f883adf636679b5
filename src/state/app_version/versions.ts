import type { AppVersionInfo } from '#/api/app';

type Version = { major: number; minor: number; build: number };

export enum AppVersionValidationResult {
  OK = 0,
  /** Still served, but not for long. */
  Deprecating = 1,
  NotSupported = 2,
}

/** A part without a number makes every comparison say "not lower": nobody is locked out by a typing error. */
const readPart = (part: string | undefined, whenMissing: number) =>
  part ? Number(/^\s*(\d+)/.exec(part)?.[1]) : whenMissing;

export function parseVersion(text: string): Version {
  const [major, minor, build] = text.split('.');
  return { major: readPart(major, 1), minor: readPart(minor, 0), build: readPart(build, 0) };
}

/** Negative when `a` is lower. Builds of one version are equal. */
export const compareVersion = (a: Version, b: Version) =>
  a.major === b.major ? a.minor - b.minor : a.major - b.major;

/** How the server stands to a version; throws when its answer doesn't say. */
export function validateAppVersion(
  current: string,
  info?: Partial<AppVersionInfo> | null,
): AppVersionValidationResult {
  if (!current) {
    return AppVersionValidationResult.OK;
  }
  const { min_supported: supported, deprecating } = info ?? {};
  if (typeof supported !== 'string' || typeof deprecating !== 'string') {
    throw new Error('The version record has no limits');
  }
  const isBelow = (limit: string) => compareVersion(parseVersion(current), parseVersion(limit)) < 0;
  if (isBelow(supported)) {
    return AppVersionValidationResult.NotSupported;
  }
  return isBelow(deprecating)
    ? AppVersionValidationResult.Deprecating
    : AppVersionValidationResult.OK;
}
