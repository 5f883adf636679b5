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
};

const PlacesContext = createContext<Places | undefined>(undefined);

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
  const top = windows.at(-1);
  const places = useMemo(() => ({ content, top, open }), [content, top, open]);
  return (
    <PlacesContext value={places}>
      {children}
      {top === undefined && content}
    </PlacesContext>
  );
}

/** The place inside a native window for what `AboveWindows` draws. */
export function WindowTop({ isVisible }: { isVisible: boolean }) {
  const id = useId();
  const { content, top, open } = useContext(PlacesContext) ?? {};
  useLayoutEffect(() => (isVisible ? open?.(id) : undefined), [isVisible, open, id]);
  return top === id && content;
}
