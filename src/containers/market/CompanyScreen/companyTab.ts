import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import type { SetRefreshControl } from '#/components/pages/TabManager/TabContainer';
import { useTabRefresh } from '#/components/pages/TabManager/useTabRefresh';

/** What each tab of a company gets. A tab that scrolls by itself has no use for `setRefreshControl`. */
export type CompanyTab = {
  /** The id of the loan request by which everything about the company is asked for. */
  loan_id: number;
  setRefreshControl?: SetRefreshControl;
};

/** Tells the binder which record of a collection a tab shows. */
export const byLoan = ({ loan_id }: Pick<CompanyTab, 'loan_id'>) => loan_id;

/** Lets the investor pull a tab down. The refresh sign shows only after a pull, and until that has loaded everything. */
export function useTabPull(
  setRefreshControl: SetRefreshControl | undefined,
  isFetching: boolean,
  reload: () => void,
) {
  const { refreshing, onRefresh } = useRefresh(isFetching, reload);
  useTabRefresh(setRefreshControl, refreshing, onRefresh);
}
