import { useState } from 'react';

type Field = { value?: unknown; error?: string };

/**
 * Holds back the errors of a number that is still being typed: "9" is too low a price, but soon becomes "98,5". An error
 * that comes without a change of the number, such as a refusal of the platform, is shown at once.
 */
export function useTypingError({ value, error }: Field) {
  const [isTyping, setTyping] = useState(false);
  const [last, setLast] = useState({ value, early: error });
  if (!Object.is(value, last.value)) {
    setLast({ value, early: error });
  }
  return {
    shownError: isTyping && error === last.early ? undefined : error,
    noteTyping: () => setTyping(true),
    noteLeaving: () => setTyping(false),
  };
}
