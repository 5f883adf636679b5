import { useState } from 'react';

/** The owner's tab, or, of a strip that keeps its own, the one pressed since the owner last named another. */
export function useCurrentTab(activeTabId: string | undefined, isControlled: boolean) {
  const [own, setOwn] = useState({ activeTabId, isControlled, id: activeTabId });
  if (own.activeTabId !== activeTabId || own.isControlled !== isControlled) {
    setOwn({ activeTabId, isControlled, id: activeTabId });
  }
  const setId = (id: string) => setOwn((before) => ({ ...before, id }));
  return [isControlled ? activeTabId : own.id, setId] as const;
}
