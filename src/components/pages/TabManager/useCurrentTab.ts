import { useState } from 'react';

/**
 * Holds the id of the open tab. If `isControlled`, that is always the owner's `activeTabId`. Otherwise it is the tab
 * pressed last, until the owner changes `activeTabId`.
 */
export function useCurrentTab(activeTabId: string | undefined, isControlled: boolean) {
  const [own, setOwn] = useState({ activeTabId, isControlled, id: activeTabId });
  if (own.activeTabId !== activeTabId || own.isControlled !== isControlled) {
    setOwn({ activeTabId, isControlled, id: activeTabId });
  }
  const setId = (id: string) => setOwn((before) => ({ ...before, id }));
  return [isControlled ? activeTabId : own.id, setId] as const;
}
