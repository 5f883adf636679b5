import type { ComponentType } from 'react';

/** The name of a wrapping component in error reports and developer tools, such as "connectFC(Portfolio)". */
export function buildWrapperDisplayName<Props>(
  wrapperName: string,
  component: ComponentType<Props>,
): string {
  return `${wrapperName}(${component.displayName || component.name || 'Component'})`;
}

export function withWrapperDisplayName<Wrapper extends { displayName?: string }, Props>(
  wrapper: Wrapper,
  wrapperName: string,
  component: ComponentType<Props>,
): Wrapper {
  wrapper.displayName = buildWrapperDisplayName(wrapperName, component);
  return wrapper;
}
