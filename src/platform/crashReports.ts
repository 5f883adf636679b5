/** Who sits before the phone, as the reports name them. */
export type CrashReportUser = { id: string; email?: string; username?: string };

/** Everything here does nothing in a build that has nowhere to send reports to. */
export function startCrashReports(): void {}

export function setCrashReportUser(_user: CrashReportUser | undefined): void {}

export function reportException(_error: unknown): void {}
