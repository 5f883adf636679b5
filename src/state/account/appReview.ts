import { log } from '#/log';
import { askForReview, canAskForReview } from '#/platform/storeReview';

import { getStoreUrl } from '../app_version/appVersionHandler';
import { call, select, simpleSagaHandler, type Step } from '../framework';

import { PREFIX } from './infoHandler';
import { getAppReviewDetails, savePersonalSettings } from './personalSettings';

const DAY = 86_400;
const PAUSE_DAYS = 10;

async function prompt() {
  try {
    if (getStoreUrl() && (await canAskForReview())) {
      await askForReview();
    }
  } catch (error) {
    log.error('[App:review] can not ask for a review', error);
  }
}

/** Asks for a review in the store: at once if forced, otherwise every ten days. The first call only notes the date. */
function* remindOfReview({ value }: { value?: { forced?: boolean } }): Step {
  const { last_remind_ts: last } = yield* select(getAppReviewDetails);
  const now = Math.floor(Date.now() / 1000);
  const isFirst = typeof last !== 'number';
  const days = isFirst ? 0 : (now - last) / DAY;

  if (value?.forced || days > PAUSE_DAYS) {
    yield* call(prompt);
  } else {
    const left = isFirst ? PAUSE_DAYS : (PAUSE_DAYS - days).toFixed(1);
    log.debug(`[App:review] show after ${left} days`);
    if (!isFirst) {
      return;
    }
  }
  yield* savePersonalSettings({ app_review: { last_remind_ts: now } });
}

export const appReviewHandler = simpleSagaHandler(PREFIX, 'app_review_reminder', remindOfReview);
