import { useEffect } from 'react';

import { announce } from '#/platform/announce';

/**
 * Has the phone's screen reader say a text once when it appears or changes. Browsers do that by themselves if the text
 * has the role "alert".
 */
export function useAnnouncement(text: string | undefined) {
  useEffect(() => {
    if (text) {
      announce(text);
    }
  }, [text]);
}
