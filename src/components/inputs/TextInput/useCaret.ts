import { useCallback, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import type { TextInput, TextInputChangeEvent } from 'react-native';

import { caretAfter, putCaret } from '#/platform/caret';

type Edit = { text: string; caret: number };

const countSigns = (text: string) => text.replace(/\s/g, '').length;

/** Finds the caret's place when "1 25|34" is rewritten as "12 5|34": after the same characters, not counting blanks. */
function moveCaret({ text, caret }: Edit, rewritten: string): number {
  if (caret >= text.length) {
    return rewritten.length;
  }
  const signs = countSigns(text.slice(0, caret));
  let place = 0;
  while (place < rewritten.length && countSigns(rewritten.slice(0, place)) < signs) {
    place++;
  }
  return place;
}

/**
 * Keeps the caret in place when a typed text is rewritten, such as "1234" as "1 234". Otherwise browsers would move it
 * to the end, and Android to some place nearby.
 */
export function useCaret(field: RefObject<TextInput | null>, shown: string) {
  const caret = useRef<number>(undefined);
  const settled = useRef<Edit>(undefined);
  // A state, because the field must be redrawn even if an edit changes no value: a deleted blank comes back.
  const [edit, setEdit] = useState<Edit>();

  useLayoutEffect(() => {
    if (edit && edit !== settled.current && edit.text !== shown && field.current) {
      putCaret(field.current, moveCaret(edit, shown));
    }
    settled.current = edit;
  }, [edit, field, shown]);

  return {
    /** Must be called before `noteText` for the same edit. */
    noteCaret: useCallback((event: TextInputChangeEvent) => {
      caret.current = caretAfter(event);
    }, []),
    noteText: useCallback((text: string) => {
      if (caret.current !== undefined) {
        setEdit({ text, caret: caret.current });
      }
    }, []),
  };
}
