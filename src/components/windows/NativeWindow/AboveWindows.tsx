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

type Places = {
  content: ReactNode;
  /** The open window that lies on top; undefined if there is none. */
  top: string | undefined;
  /** Tells that a window has opened, and the returned function that it closes. */
  open: (id: string) => () => void;
  /** Tells that a window has its buttons at the bottom, and the returned function that it is gone. */
  occupyBottom: () => () => void;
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
  const [occupants, setOccupants] = useState(0);
  const occupyBottom = useCallback(() => {
    setOccupants((count) => count + 1);
    return () => setOccupants((count) => count - 1);
  }, []);
  const top = windows.at(-1);
  const places = useMemo(
    () => ({ content, top, open, occupyBottom }),
    [content, top, open, occupyBottom],
  );
  return (
    <PlacesContext value={places}>
      <BottomContext value={top !== undefined && occupants > 0}>
        {children}
        {top === undefined && content}
      </BottomContext>
    </PlacesContext>
  );
}

/** Keeps what `AboveWindows` draws away from the bottom of the window, where the calling component has its buttons. */
export function useWindowBottom() {
  const { occupyBottom } = useContext(PlacesContext) ?? {};
  useLayoutEffect(() => occupyBottom?.(), [occupyBottom]);
}

/** True if what `AboveWindows` draws belongs at the top, because it would cover a window's buttons at the bottom. */
export const useIsBottomOccupied = () => useContext(BottomContext);

/** The place inside a native window for what `AboveWindows` draws. */
export function WindowTop({ isVisible }: { isVisible: boolean }) {
  const id = useId();
  const { content, top, open } = useContext(PlacesContext) ?? {};
  useLayoutEffect(() => (isVisible ? open?.(id) : undefined), [isVisible, open, id]);
  return top === id && content;
}
