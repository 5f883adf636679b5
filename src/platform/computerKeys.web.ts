import { useEffect, type RefObject } from 'react';
import type { View } from 'react-native';

import { useDataRef } from '#/utils/useDataRef';

const isTyping = () => Boolean(document.activeElement?.matches('input, textarea, select'));

/** True if no window covers the middle of the element. */
function isInFront(element: HTMLElement | null): boolean {
  const { left, top, width, height } = element?.getBoundingClientRect() ?? new DOMRect();
  const tapped = document.elementFromPoint(left + width / 2, top + height / 2);
  return Boolean(element?.contains(tapped));
}

/** Calls `onKey` for each key pressed while nothing covers the view and no text field has the focus. */
export function useComputerKeys(view: RefObject<View | null>, onKey: (key: string) => void) {
  const latest = useDataRef(onKey);
  useEffect(() => {
    function press({ key, repeat, ctrlKey, metaKey, altKey }: KeyboardEvent) {
      // A key that is held down counts once, like a finger that stays on the screen.
      const isPlain = !repeat && !ctrlKey && !metaKey && !altKey;
      if (isPlain && !isTyping() && isInFront(view.current as HTMLElement | null)) {
        // A tapped button keeps the focus, and Enter would press it again after the typed keys.
        (document.activeElement as HTMLElement | null)?.blur();
        latest.current(key);
      }
    }
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, [view, latest]);
}
