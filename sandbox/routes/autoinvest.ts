/*
 * Keeps an investor's autoinvest settings, and serves the test that recommends a strategy. Every
 * change of the settings comes through one edit route, where the action in the body picks the
 * branch, and each successful branch ends by describing the settings as they are afterwards. The
 * test page is drawn without an account, but its answers are posted with one, and the
 * recommendation is kept in the account's onboarding.
 */
import { Content, notFound, ok, Refusal, route, type Call } from '../routing';
import { drawTestPage } from '../testPage';
import { accountDetails } from '../world/accountDetails';
import {
  autoinvestSettings,
  endsStrategy,
  makeAutoinvest,
  RATING_GROUPS,
  recommendStrategy,
  STRATEGIES,
} from '../world/autoinvest';
import type { Account } from '../world/world';

const TEST_ID = 'investor-test-investment-strategy';

function save(account: Account, values: Record<string, unknown>) {
  const { autoinvest, info, money } = account;
  // The sum counts only while safe_enabled is exactly true: 5000 with the switch off is a safe of
  // 0.
  const safeOf = ({ safe_enabled, safe: sum }: Record<string, unknown>) =>
    safe_enabled === true ? Number(sum) : 0;
  const safe = safeOf(values);
  // This check comes before any change, so a refused form leaves the strategy and the money as
  // they were.
  if (safe > accountDetails(account).balance.total) {
    throw new Refusal(400, { safe: ['В Сейфе не может быть больше, чем на счете.'] });
  }
  // This has to run while autoinvest still holds the old values, because they are replaced below.
  if (endsStrategy(autoinvest, values, info.account_type)) {
    autoinvest.strategy = null;
  }
  // The money is touched only if the form changes the safe. Going from 1000 switched on to 1000
  // switched off compares 0 with 1000 and empties it.
  if (safe !== safeOf(autoinvest.values)) {
    money.safe = safe;
  }
  Object.assign(autoinvest, { values, default: false });
}

function edit({ account, body }: Call<string, true>) {
  const { autoinvest } = account;
  switch (body.action) {
    case 'edit':
      save(account, body.values as Record<string, unknown>);
      break;
    case 'set_strategy':
      if (!STRATEGIES.some(({ strategy }) => strategy === body.strategy)) {
        return { status: 'error', error: 'Такой стратегии нет' };
      }
      Object.assign(autoinvest, { strategy: body.strategy, enabled: true, default: false });
      break;
    case 'enable':
    case 'disable':
      autoinvest.enabled = body.action === 'enable';
      break;
    case 'set_default':
      account.autoinvest = makeAutoinvest();
      break;
    case 'reset_strategy':
      autoinvest.strategy = null;
      break;
    default:
      throw new Refusal(400, { action: ['Неизвестное действие.'] });
  }
  // Read from the account again, since set_default puts a new object there and the local
  // autoinvest would still be the old one.
  return ok(autoinvestSettings(account.autoinvest));
}

export const autoinvestRoutes = [
  route('GET', '/invest/api/autoinvest/info', { private: true }, () => ({
    status: 'OK',
    groups: RATING_GROUPS,
  })),
  route('GET', '/invest/api/autoinvest/settings', { private: true }, ({ account }) =>
    ok(autoinvestSettings(account.autoinvest)),
  ),
  route('GET', '/invest/api/autoinvest/strategies/info', { private: true }, () => ok(STRATEGIES)),
  route('POST', '/invest/api/autoinvest/edit', { private: true }, edit),

  route('GET', '/tests/{test_id}/embed', {}, ({ params, query, world }) => {
    if (params.test_id !== TEST_ID) {
      throw notFound();
    }
    return new Content(
      'text/html; charset=utf-8',
      drawTestPage(TEST_ID, query.props, world.lastNextInTest),
    );
  }),
  route(
    'POST',
    '/invest/api/account/tests/welcome/v2',
    { private: true },
    ({ account: { onboarding }, body }) => {
      if (Object.keys(body).length === 0) {
        return { status: 'error', error: 'Ответьте на вопросы теста' };
      }
      onboarding.recommended_strategy = recommendStrategy(body);
      return ok(null);
    },
  ),
];
