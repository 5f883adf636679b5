import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';

import { useDataRef } from '#/utils/useDataRef';

import { asRepetition, asUnasked } from '../loading/fetchMarks';
import type { StoreState } from '../store/types';

import type { ConnectOptions, ScreenLoad } from './options';
import { partsOf, type Part, type ScreenProps } from './parts';
import { repeatWithOthers } from './repetition';
import { NETWORK_STATE } from './storeProps';
import { ViewContext } from './view';

const NO_PARAMS: ScreenProps = {};

const NOTHING_TO_LOAD = { isReady: true, isFetching: false, isLoaded: true, lost: '' };

/**
 * For what loads nothing. Some of that is never unmounted, and a selector made at each render would keep the state of that
 * render, with all that the last investor had loaded.
 */
const selectNothing = () => NOTHING_TO_LOAD;

const isLost = (part: Part, state: StoreState) => part.isKnown && part.isLost(state);

/**
 * Goes on asking for what was lost, until it has come. Money that has arrived would otherwise stay away, or the investor would
 * see after an operation that nothing has happened, and do the same once more. `lost` names it, and so tells of each new loss.
 */
function useRepetition(parts: readonly Part[], lost: string) {
  const { dispatch, getState } = useStore<StoreState>();
  const latest = useDataRef(parts);
  useEffect(() => {
    const ask = () =>
      latest.current
        .filter((part) => isLost(part, getState()))
        .forEach(({ fetch }) => dispatch(asRepetition(fetch())));
    return lost ? repeatWithOthers(ask) : undefined;
  }, [dispatch, getState, latest, lost]);
}

type Occasion = { sources: string; isWanted: boolean; isAsked: boolean };

function useScreenLoad(parts: readonly Part[], { sources, isWanted, isAsked }: Occasion) {
  const { dispatch } = useStore();
  const { see, noteShown } = useContext(ViewContext);
  const selectProgress = (state: StoreState) => {
    const seen = see(state);
    return {
      isReady: parts.every((part) => part.isKnown && part.isReady(state)),
      isFetching: parts.some((part) => part.isKnown && part.isFetching(state)),
      isLoaded: parts.every((part) => part.isKnown && part.isLoaded(seen)),
      lost: parts.flatMap((part) => (isLost(part, state) ? [part.key, part.source] : [])).join(),
    };
  };
  const { isReady, isFetching, isLoaded, lost } = useSelector(
    parts.length > 0 ? selectProgress : selectNothing,
    shallowEqual,
  );
  useRepetition(parts, isWanted && isAsked ? lost : '');
  useLayoutEffect(() => noteShown(isLoaded, sources), [isLoaded, noteShown, sources]);

  const latest = useDataRef(parts);
  const isWhole = parts.every(({ isKnown }) => isKnown);
  const failed = isAsked && isWhole ? 'failed' : 'new';
  const state = isLoaded ? 'loaded' : isFetching ? 'loading' : failed;
  const load = useMemo<ScreenLoad>(() => {
    const updates = () =>
      latest.current.filter(({ isKnown }) => isKnown).map(({ fetchUpdate }) => fetchUpdate());
    return {
      state,
      isFetching,
      isRenewing: isFetching || lost !== '',
      reload: () => updates().forEach((update) => dispatch(update)),
      renew: () => updates().forEach((update) => dispatch(asUnasked(update))),
    };
  }, [dispatch, isFetching, latest, lost, state]);
  return { fetchingReady: isReady, load };
}

/**
 * Loads the data of a screen when it appears, after a global reset, and when its route leads to another item. Returns
 * the screen's properties, with the loaded items and `load` added.
 */
export function useLoads(options: ConnectOptions, props: ScreenProps): ScreenProps {
  const { dispatch, getState } = useStore<StoreState>();
  const params = (useContext(NavigationRouteContext)?.params ?? NO_PARAMS) as ScreenProps;
  const view = useContext(ViewContext);
  const parts = partsOf(options, { props, params, view });
  const latest = useDataRef(parts);

  const network = (props[NETWORK_STATE] ?? {}) as { cacheVersion?: number };
  const cacheVersion = network.cacheVersion || 1;
  const isWanted = !options.fetchWhen || options.fetchWhen(props as never) === true;
  const sources = JSON.stringify(parts.map(({ source }) => source ?? null));
  const occasion = JSON.stringify([cacheVersion, sources]);
  const [asked, setAsked] = useState('');
  useEffect(() => {
    if (isWanted) {
      for (const part of latest.current) {
        const { isKnown, isFetching, isLoaded, open, fetch } = part;
        const state = getState();
        // Several parts of a screen often load the same data, and only the first one has to ask for them. A load from before a
        // global reset doesn't count as running, because its answer will be dropped.
        if (isKnown && !isFetching(state)) {
          const isShown = isLoaded(view.see(state));
          const action = isShown && isLost(part, state) ? asRepetition(fetch()) : open(state);
          // The investor misses nothing while the screen still shows the old data.
          dispatch(isShown ? asUnasked(action) : action);
        }
      }
      // eslint-disable-next-line react/set-state-in-effect -- the loads redraw the screen anyway
      setAsked(occasion);
    }
  }, [dispatch, getState, isWanted, latest, occasion, view]);

  const items = parts.flatMap(({ key, source, isKnown }) => {
    const known = props[`collection_${key}`] as ScreenProps | undefined;
    return isKnown && source !== undefined ? [[key, known?.[String(source)]]] : [];
  });
  const isAsked = asked === occasion;
  const status = useScreenLoad(parts, { sources, isWanted, isAsked });
  return { ...(Object.fromEntries(items) as ScreenProps), ...props, ...status };
}
