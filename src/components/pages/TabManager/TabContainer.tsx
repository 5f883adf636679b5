import type { ComponentType, ReactElement, ReactNode } from 'react';

import type { PullToRefresh } from '#/platform/refreshControlTypes';

/** Sets what pulling the page down does. Given to the content of a tab, unless that scrolls by itself. */
export type SetRefreshControl = (control: PullToRefresh | undefined) => void;

export type TabProps = {
  id: string;
  title?: string;
  /** Stands after the title. */
  icon?: ReactElement<{ size?: number }>;
  badge?: number;
  /** False leaves the tab out of the strip; it can still be opened by its id. */
  visible?: boolean;
  /** For content that scrolls by itself. */
  withoutScroll?: boolean;
  removePadding?: boolean;
  children?: ReactNode;
};

/** Properties of one tab of a `TabManager`. Those that aren't named here are passed on to its `component`. */
export type TabContainerProps<Content extends object> = TabProps & {
  component?: ComponentType<Content>;
} & Omit<Content, keyof TabProps | 'setRefreshControl'>;

export function TabContainer<Content extends object>({
  children,
  component: Component,
  id: _id,
  title: _title,
  removePadding: _removePadding,
  ...rest
}: TabContainerProps<Content>): ReactNode {
  return Component ? <Component {...(rest as unknown as Content)} /> : children;
}
