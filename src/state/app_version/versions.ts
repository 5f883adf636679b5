import type { AppVersionInfo } from '#/api/app';

type Version = { major: number; minor: number; build: number };

export enum AppVersionValidationResult {
  OK = 0,
  /** The platform still supports this version, but not for long. */
  Deprecating = 1,
  NotSupported = 2,
}

/**
 * Reads one part of a version. Without a number it is NaN, which is never lower than anything: a typing error in the
 * limits must not lock anybody out.
 */
const readPart = (part: string | undefined, whenMissing: number) =>
  part ? Number(/^\s*(\d+)/.exec(part)?.[1]) : whenMissing;

export function parseVersion(text: string): Version {
  const [major, minor, build] = text.split('.');
  return { major: readPart(major, 1), minor: readPart(minor, 0), build: readPart(build, 0) };
}

/** Negative if version `a` is lower. Builds of the same version count as equal. */
export const compareVersion = (a: Version, b: Version) =>
  a.major === b.major ? a.minor - b.minor : a.major - b.major;

/** Whether the platform supports a version. Throws if the platform's answer doesn't say which versions it supports. */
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
