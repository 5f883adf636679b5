import type { PortfolioContractStatus } from '#/api/portfolioContract';
import type { HorizontalProgressBarProps } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { log } from '#/log';

/** The names of the statuses, in the order in which the filter offers them. */
export const statusDisplayMap = {
  default: 'дефолт',
  closed: 'погашен',
  delayed: 'задержан',
  waiting: 'выплачивается',
  active: 'выплачивается',
  restructured: 'реструктурирован',
} satisfies { [Status in PortfolioContractStatus]?: string };

const names: Readonly<Record<string, string>> = statusDisplayMap;

export const findStatusName = (status: string): string | undefined =>
  Object.hasOwn(names, status) ? names[status] : undefined;

export function getStatusDisplayName(status: string): string {
  const name = findStatusName(status);
  if (name === undefined) {
    log.error(`getStatusDisplayName: unknown status "${status}"`);
  }
  return name ?? '-';
}

type ProgressLook = Pick<HorizontalProgressBarProps, 'type' | 'useStripes' | 'light'>;

/** The look of a contract's progress bar, which depends on its status. */
export function getContractProgressBarProps(status: string): ProgressLook {
  switch (status as PortfolioContractStatus) {
    case 'closed':
      return { type: 'default' };
    case 'sold':
      return { type: 'default', useStripes: true };
    case 'active':
    case 'waiting':
      return { type: 'success' };
    case 'overdue':
    case 'delayed':
      return { type: 'warning' };
    case 'restructured':
      return { type: 'success', light: true };
    case 'transferred':
    case 'default':
      return { type: 'danger' };
    default:
      log.error(`getContractProgressBarProps: unknown status "${status}"`);
      return { type: 'danger' };
  }
}
