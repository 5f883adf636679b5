import { share } from '#/platform/share';
import { currentPlace } from '#/routing/navigate';

import { call, fetchAndSelectHandler, simpleSagaHandler, type Step } from '../framework';

import { accountHandler } from './accountHandler';
import { PREFIX } from './infoHandler';

const PLATFORM = 'Tolvaro - Инвестиционная платформа';

function* shareLink(whose: 'investor' | 'borrower'): Step {
  const place = currentPlace();
  const account = yield* fetchAndSelectHandler(accountHandler);
  const url = account?.referral_links?.[whose];
  // An investor who has gone on to another screen meanwhile isn't disturbed there.
  if (!url || currentPlace() !== place) {
    return;
  }
  // The promo code is only for new investors, not for borrowers.
  const code = whose === 'investor' && account.referral_code;
  yield* call(share, {
    message: code ? `${PLATFORM}, Промокод: ${code}. ${url}` : `${PLATFORM} (${url})`,
    title: PLATFORM,
    url,
    dialogTitle: 'Поделиться реферальной ссылкой',
    subject: PLATFORM,
  });
}

export const investorLinkHandler = simpleSagaHandler(PREFIX, 'referral_link_investor_share', () =>
  shareLink('investor'),
);

export const borrowerLinkHandler = simpleSagaHandler(PREFIX, 'referral_link_borrower_share', () =>
  shareLink('borrower'),
);
