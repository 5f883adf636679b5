/** Tells screen readers that a view is a dialog, and what it is called. */
export const describeDialog = (name?: string) =>
  ({ role: 'dialog', 'aria-modal': true, 'aria-label': name }) as const;
