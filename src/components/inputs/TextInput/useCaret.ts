import { useCallback, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import type { TextInput, TextInputChangeEvent } from 'react-native';

import { caretAfter, putCaret } from '#/platform/caret';

type Edit = { text: string; caret: number };

const countSigns = (text: string) => text.replace(/\s/g, '').length;

/** Where the caret belongs when "1 25|34" is written anew as "12 534": behind the same signs, whatever the blanks. */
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
 * Holds the caret in its place when a text is shown in another form than it was typed in. By themselves, browsers put it
 * at the end, and Android somewhere near.
 */
export function useCaret(field: RefObject<TextInput | null>, shown: string) {
  const caret = useRef<number>(undefined);
  const settled = useRef<Edit>(undefined);
  // A state, since the field is to be drawn also when an edit changes no value: a deleted blank comes back.
  const [edit, setEdit] = useState<Edit>();

  useLayoutEffect(() => {
    if (edit && edit !== settled.current && edit.text !== shown && field.current) {
      putCaret(field.current, moveCaret(edit, shown));
    }
    settled.current = edit;
  }, [edit, field, shown]);

  return {
    /** Comes before `noteText`, for the same edit. */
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
