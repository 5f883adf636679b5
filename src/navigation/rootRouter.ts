import {
  TabRouter,
  type ParamListBase,
  type TabNavigationState,
  type TabRouterOptions,
} from '@react-navigation/native';

import { NOTICE_ROUTES } from './routes';

type State = TabNavigationState<ParamListBase>;

/** What a notice says may no longer be true when somebody goes back. */
function forgetNotices(state: State): State {
  const passed = state.routes.filter(
    ({ name }, index) => index !== state.index && Object.hasOwn(NOTICE_ROUTES, name),
  );
  const history = state.history.filter(({ key }) => !passed.some((route) => route.key === key));
  return history.length < state.history.length ? { ...state, history } : state;
}

const isNotice = ({ routes, index }: State) =>
  Object.hasOwn(NOTICE_ROUTES, routes[index]?.name ?? '');

/** A version that the server no longer supports may do nothing else, whatever happens behind its notice. */
const isFinal = ({ routes, index }: State) => routes[index]?.name === 'AppNotSupported';

type RootRouterOptions = TabRouterOptions & {
  /** While it is so, a notice can't be left by the way back: it would lead past the lock. */
  isAccountLocked: () => boolean;
};

/** One route at a time, with a way back to those visited before. */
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
