import { useEffect, useState } from 'react';

import { log } from '#/log';

import { fetchSuggestions, type DadataSuggestion, type DadataType } from './fetchSuggestions';

const NOTHING = { isLoading: false, failure: '', suggestions: [] as readonly DadataSuggestion[] };

export type Search = typeof NOTHING;

type Question = { type: DadataType; text: string; key?: string };

/** Searches whenever the text changes while the window is open. The last suggestions are kept after it has closed. */
export function useSuggestions(isOpen: boolean, { type, text, key }: Question): Search {
  const [search, setSearch] = useState(NOTHING);

  useEffect(() => {
    // Answers may come in another order than the requests, but only the one for the latest text counts.
    let isLatest = true;
    const show = (change: Partial<Search>) => {
      if (isLatest) {
        setSearch((last) => ({ ...last, ...change }));
      }
    };

    async function ask(query: string) {
      show({ isLoading: true, failure: '' });
      try {
        show({ isLoading: false, suggestions: await fetchSuggestions(type, query, key) });
      } catch (error) {
        if (isLatest) {
          log.error('DADATA API FETCH ERROR', error);
        }
        show({ isLoading: false, failure: 'Ошибка загрузки данных!' });
      }
    }

    const query = text.trim();
    if (isOpen && query) {
      void ask(query);
    } else if (isOpen) {
      show(NOTHING);
    }
    return () => {
      isLatest = false;
    };
  }, [isOpen, type, text, key]);

  return search;
}
