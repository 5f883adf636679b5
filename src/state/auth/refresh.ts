import type { Store } from 'redux';

import { hideSent, isFailedRequest, outlineOf } from '#/api/client/errors';
import { apiRefreshToken } from '#/api/signIn';
import { log } from '#/log';
import { withLock } from '#/utils/withLock';

import type { StoreState } from '../framework';

import { getTokenData, tokenHandler } from './tokenHandler';

/**
 * How an exchange of tokens has ended. "refused": the platform ended the session. "unusable": no answer came, or one
 * without a token. "failed": any other error.
 */
export type RefreshOutcome = 'done' | 'refused' | 'unusable' | 'failed';

type Answer = Awaited<ReturnType<typeof apiRefreshToken>>;

function store(app: Store<StoreState>, sent: string, { access, refresh }: NonNullable<Answer>) {
  if (getTokenData(app.getState()).refresh !== sent) {
    return;
  }
  const tokens = { access, ...(refresh && { refresh }) };
  log.debug(`[auth::token] Token refreshed with keys: ${Object.keys(tokens).join(',')}`);
  app.dispatch(tokenHandler.update({ ...tokens, createdDate: new Date().toISOString() }));
}

async function refreshTokens(
  app: Store<StoreState>,
  refresh: string,
  attempt: number,
): Promise<RefreshOutcome> {
  const line = `[auth::token][Attempt=${attempt}]`;
  try {
    const answer = await apiRefreshToken({ refresh });
    if (!answer) {
      log.debug(`${line} Empty response for new token request`);
      return 'unusable';
    }
    if (!answer.access || answer.detail) {
      const reason = answer.detail || 'wrong response structure';
      log.error(`${line} New token request failed with message: ${hideSent(reason, refresh)}`);
      return 'unusable';
    }
    log.debug(`[auth::token] Retrieved after ${attempt} attempt`);
    store(app, refresh, answer);
    return 'done';
  } catch (error) {
    const { status = 0, data } = (isFailedRequest(error) && error.response) || {};
    if (status === 401 || status === 403) {
      log.error(
        `${line} Access denied to take new token, we need to logout. Code=${status}.`,
        outlineOf(data, refresh),
      );
      return 'refused';
    }
    log.error(`${line} Failed`, error);
    return 'failed';
  }
}

/**
 * Exchanges a refresh token for new tokens. The platform accepts it only once, so calls at the same time share one
 * request. The new tokens are stored even if nobody waits for them any more, but never over those of another session.
 */
export const refreshOnce = withLock(refreshTokens, (_, refresh) => refresh);
