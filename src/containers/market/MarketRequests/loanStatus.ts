import { namerOf } from '#/containers/portfolio/PortfolioScreen/contractStatus';

/** The names of the statuses that loans have on the secondary market. */
export const statusDisplayMap = {
  active: 'выплачивается',
  delayed: 'задержан',
  closed: 'погашен',
  sold: 'продан',
  default: 'дефолт',
  transferred: 'переуступлен',
  restructured: 'реструктурирован',
};

export const getStatusDisplayName = namerOf(statusDisplayMap);

const ENDED = new Set(['closed', 'sold', 'default', 'transferred']);

/** Whether nobody can trade a loan with this status any more. */
export const isEnded = (status = '') => ENDED.has(status);
