import type { PortfolioContractStatus } from '#/api/portfolioContract';
import type { HorizontalProgressBarProps } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { log } from '#/log';
import { formatPercentCss } from '#/utils/format';
import { findKnown } from '#/utils/orNewer';

/** The names of the statuses, in the order in which the filter offers them. */
export const statusDisplayMap = {
  default: 'дефолт',
  closed: 'погашен',
  delayed: 'задержан',
  waiting: 'выплачивается',
  active: 'выплачивается',
  restructured: 'реструктурирован',
} satisfies { [Status in PortfolioContractStatus]?: string };

/** Makes the function that names the statuses of a list. One without a name is shown as "-" and reported. */
export const namerOf = (list: Readonly<Record<string, string>>) =>
  function getStatusDisplayName(status: string): string {
    const name = findKnown(list, status);
    if (name === undefined) {
      log.error(`getStatusDisplayName: unknown status "${status}"`);
    }
    return name ?? '-';
  };

export const getStatusDisplayName = namerOf(statusDisplayMap);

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

/**
 * What screen readers say of the progress bar. It has the figure, because phones read the names of everything on a card,
 * but not the values, and the status, which the card only shows by the colour of the bar.
 */
export const describeProgress = (status: string, progress = 0) =>
  [`Погашено ${formatPercentCss(progress)}`, findKnown(statusDisplayMap, status)]
    .filter(Boolean)
    .join(', ');

/** Whether parts of a loan with this status can be bought and sold. */
export const isTraded = (status: string) => status === 'active' || status === 'restructured';
