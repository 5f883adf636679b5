import { Linking } from 'react-native';

import type { useNavigate } from '#/navigation/navigate';
import { showAlert } from '#/platform/alert';

import { exportDocument } from '../exportDocument/exportDocument';
import { completeAddress } from '../exportDocument/platformAddress';

/** The last piece that isn't empty begins with the article's number; words may follow it. */
const NEWS = /^\/invest\/v3\/news\/(?:.*\/)?(\d+)[^/]*\/*$/;

/** Opens news in the app, and every other address outside it. */
export function openHref(href: string, navigate: ReturnType<typeof useNavigate>) {
  const [, newsId] = NEWS.exec(href) ?? [];
  if (newsId) {
    navigate('news', { newsId: Number(newsId) });
    return;
  }
  openOutside(href).catch(() => {
    // The phone could not even tell whether it opens such an address.
  });
}

async function openOutside(href: string) {
  if (await Linking.canOpenURL(completeAddress(href))) {
    exportDocument(href);
  } else {
    await showAlert({ title: `Не удалось открыть ссылку:\n${href}` });
  }
}
