import type { ComponentType, ReactElement, ReactNode } from 'react';

import type { PullToRefresh } from '#/platform/refreshControlTypes';

/** Given to the content of a tab that scrolls with its page: whatever it hands over pulls the page down. */
export type SetRefreshControl = (control: PullToRefresh | undefined) => void;

export type TabProps = {
  id: string;
  title?: string;
  /** Stands after the title. */
  icon?: ReactElement<{ size?: number }>;
  badge?: number;
  /** Given as false, it leaves the tab out of the strip. */
  visible?: boolean;
  /** For content that scrolls by itself. */
  withoutScroll?: boolean;
  removePadding?: boolean;
  children?: ReactNode;
};

/** One tab of a `TabManager`. Whatever else it is given goes to its component. */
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
