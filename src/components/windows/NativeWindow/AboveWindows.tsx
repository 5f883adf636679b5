import {
  createContext,
  useCallback,
  useContext,
  useId,
  useLayoutEffect,
  useMemo,
  useState,
  type ReactNode,
} from 'react';

import { LayerHostContext } from './layers';

type Place = 'window' | 'screen';

type Places = {
  content: ReactNode;
  /** The open window that lies on top; undefined if there is none. */
  top: string | undefined;
  /** Tells that a window has opened, and the returned function that it closes. */
  open: (id: string) => () => void;
  /** Tells that there are buttons at the bottom of a window or screen, and the returned function that they are gone. */
  occupyBottom: (place: Place) => () => void;
};

const PlacesContext = createContext<Places | undefined>(undefined);

const BottomContext = createContext(false);

type Props = {
  /** Must stay the same element, because all windows are drawn anew when it changes. */
  content: ReactNode;
  children: ReactNode;
};

/**
 * Draws `content` above its children and above all windows that they open. Phones put native windows over everything
 * else, so the content moves into the topmost one.
 */
export function AboveWindows({ content, children }: Props) {
  const [windows, setWindows] = useState<readonly string[]>([]);
  const open = useCallback((id: string) => {
    setWindows((all) => [...all, id]);
    return () => setWindows((all) => all.filter((one) => one !== id));
  }, []);
  const [occupied, setOccupied] = useState({ window: 0, screen: 0 });
  const occupyBottom = useCallback((place: Place) => {
    const count = (change: number) =>
      setOccupied((all) => ({ ...all, [place]: all[place] + change }));
    count(1);
    return () => count(-1);
  }, []);
  const top = windows.at(-1);
  const places = useMemo(
    () => ({ content, top, open, occupyBottom }),
    [content, top, open, occupyBottom],
  );
  return (
    <PlacesContext value={places}>
      <BottomContext value={occupied[top === undefined ? 'screen' : 'window'] > 0}>
        {children}
        {top === undefined && content}
      </BottomContext>
    </PlacesContext>
  );
}

/**
 * Keeps what `AboveWindows` draws away from the bottom of the window or screen, where the calling component has its
 * buttons.
 */
export function useWindowBottom() {
  const { occupyBottom } = useContext(PlacesContext) ?? {};
  const place = useContext(LayerHostContext) ? 'window' : 'screen';
  useLayoutEffect(() => occupyBottom?.(place), [occupyBottom, place]);
}

/** True if what `AboveWindows` draws belongs at the top, because it would cover buttons at the bottom. */
export const useIsBottomOccupied = () => useContext(BottomContext);

/** True for what stands on a screen while a window lies over it. */
export function useIsUnderWindow(): boolean {
  const isInWindow = useContext(LayerHostContext) !== undefined;
  const { top } = useContext(PlacesContext) ?? {};
  return top !== undefined && !isInWindow;
}

/** The place inside a native window for what `AboveWindows` draws. */
export function WindowTop({ isVisible }: { isVisible: boolean }) {
  const id = useId();
  const { content, top, open } = useContext(PlacesContext) ?? {};
  useLayoutEffect(() => (isVisible ? open?.(id) : undefined), [isVisible, open, id]);
  return top === id && content;
}
