import { Children, isValidElement, type ReactElement, type ReactNode } from 'react';

import type { TabProps } from './TabContainer';

export type Tab = ReactElement<TabProps & Record<string, unknown>>;

export const tabsOf = (children: ReactNode) =>
  Children.toArray(children).filter((child): child is Tab => isValidElement(child));

/** Addresses that come from outside write the names of tabs in any case. */
export const findTab = (tabs: readonly Tab[], id: string | undefined) =>
  id ? tabs.find((tab) => tab.props.id?.toLowerCase() === id.toLowerCase()) : undefined;
