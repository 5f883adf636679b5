import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, type ReactNode } from 'react';

import { ViewContext } from '#/state/framework/binder/view';
import { FormContext } from '#/state/framework/form/withForm';

/**
 * A window's content is drawn elsewhere in the tree, but still belongs to the screen, form and bound view in which it
 * is written. This passes their contexts on to it; a new context of that kind must be added here.
 */
export function useCarriedContexts() {
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const view = useContext(ViewContext);
  const form = useContext(FormContext);
  return (content: ReactNode) => (
    <NavigationContext value={navigation}>
      <NavigationRouteContext value={route}>
        <ViewContext value={view}>
          <FormContext value={form}>{content}</FormContext>
        </ViewContext>
      </NavigationRouteContext>
    </NavigationContext>
  );
}
