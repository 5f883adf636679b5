import { Linking } from 'react-native';

import { showAlert } from '#/platform/alert';
import type { useNavigate } from '#/routing/navigate';
import { completeAddress } from '#/utils/platformAddress';

import { exportDocument } from '../exportDocument/exportDocument';

/** The path of a news item. Its last part begins with the item's id, as in `/invest/v3/news/57-new-rules`. */
const NEWS = /^\/invest\/v3\/news\/(?:.*\/)?(\d+)[^/]*\/*$/;

/** Opens news in the app, and every other address outside it. */
export function openHref(href: string, navigate: ReturnType<typeof useNavigate>) {
  const [, newsId] = NEWS.exec(href) ?? [];
  if (newsId) {
    navigate('news', { newsId: Number(newsId) });
    return;
  }
  openOutside(href).catch(() => {
    // If the phone can't say whether an app opens the address, nothing happens.
  });
}

async function openOutside(href: string) {
  if (await Linking.canOpenURL(completeAddress(href))) {
    exportDocument(href);
  } else {
    await showAlert({ title: `Не удалось открыть ссылку:\n${href}` });
  }
}
