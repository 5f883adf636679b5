import { Children, isValidElement, type ReactElement, type ReactNode } from 'react';

import type { TabProps } from './TabContainer';

export type Tab = ReactElement<TabProps & Record<string, unknown>>;

export const tabsOf = (children: ReactNode) =>
  Children.toArray(children).filter((child): child is Tab => isValidElement(child));

/** Finds a tab by its id in any letter case, since links from outside the app don't keep to one. */
export const findTab = (tabs: readonly Tab[], id: string | undefined) =>
  id ? tabs.find((tab) => tab.props.id?.toLowerCase() === id.toLowerCase()) : undefined;
