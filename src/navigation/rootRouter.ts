import {
  TabRouter,
  type ParamListBase,
  type TabNavigationState,
  type TabRouterOptions,
} from '@react-navigation/native';

import { NOTICE_ROUTES } from '#/routing/routes';

type State = TabNavigationState<ParamListBase>;

/**
 * Removes notices that were left from the history. Going back to one would show a message that may no longer be true.
 */
function forgetNotices(state: State): State {
  const passed = state.routes.filter(
    ({ name }, index) => index !== state.index && Object.hasOwn(NOTICE_ROUTES, name),
  );
  const history = state.history.filter(({ key }) => !passed.some((route) => route.key === key));
  return history.length < state.history.length ? { ...state, history } : state;
}

const isNotice = ({ routes, index }: State) =>
  Object.hasOwn(NOTICE_ROUTES, routes[index]?.name ?? '');

/**
 * Whether "AppNotSupported" is shown. It can't be left, because the platform no longer supports this version of the
 * app.
 */
const isFinal = ({ routes, index }: State) => routes[index]?.name === 'AppNotSupported';

type RootRouterOptions = TabRouterOptions & {
  /**
   * While this returns true, the way back from a notice is blocked: it would lead to the sign-in, though somebody is
   * signed in and only has to unlock the app.
   */
  isAccountLocked: () => boolean;
};

/**
 * The router of the root navigator. It shows one route at a time, and its way back leads through those visited before.
 */
export function rootRouter({
  isAccountLocked,
  ...options
}: RootRouterOptions): ReturnType<typeof TabRouter> {
  const router = TabRouter({ ...options, backBehavior: 'history' });
  return {
    ...router,
    getStateForAction(state, action, config) {
      if (action.type === 'GO_BACK' && isNotice(state) && isAccountLocked()) {
        return null;
      }
      const next = router.getStateForAction(state, action, config);
      if (next?.stale !== false) {
        return next;
      }
      if (isFinal(state) && next.index !== state.index) {
        return action.type === 'GO_BACK' ? null : state;
      }
      return forgetNotices(next);
    },
    getStateForRouteFocus: (state, key) =>
      isFinal(state) ? state : forgetNotices(router.getStateForRouteFocus(state, key)),
  };
}
