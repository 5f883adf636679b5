import { Linking, Share } from 'react-native';
import { runSaga } from 'redux-saga';

import { startApp } from '#test/startApp';
import { useLog } from '#test/testStore';

import { infoHandler } from './account';
import { logout } from './auth';
import { performLoginWithTokens } from './auth_v2';
import { CLEAR_FETCH_STATE } from './framework/loading/globalFetchState';
import type { ListenerTable } from './framework/store/listeners';
import { investorRegistry } from './investorRegistry';
import { persistedRecords } from './persistedRecords';
import { portfolioSellCheckAll, portfolioSwitchSellMode, renewSalePreview } from './portfolio';
import { registry } from './registry';

/*
 * An investor submits every form of their account and signs out, and somebody else signs in on the same phone. For the next
 * two minutes, the app has to know and ask for the same as if nothing had been submitted.
 */

useLog();

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
});
afterEach(() => void jest.useRealTimers());

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

/** Finds the forms by the actions that submit them, to which the account's state modules listen. */
function findForms(): string[] {
  const listeners: ListenerTable = new Map();
  for (const { belongsTo, rootSaga } of Object.values({ ...registry, ...investorRegistry })) {
    if (belongsTo === 'account' && rootSaga) {
      runSaga({ context: { listeners } }, rootSaga);
    }
  }
  return [...listeners.keys()].filter((type) => type.includes('/SUBMIT_'));
}

const FORMS = findForms();

/** Has what each of the forms needs. */
const VALUES = {
  id: 1,
  loan_id: 1,
  loan: { loan_id: 1 },
  integrationId: '1',
  action: 'enable',
  amount: 1000,
  count: 1,
  min_price: 1,
  max_price: 1,
  device_token: 'phone',
  values: {},
};

/** Has what each of the forms needs of a successful answer. */
const SUCCESS = {
  status: 'OK',
  data: { url: 'https://bank.example', image_url: '/code.png', token: 'new', loans_count: 1 },
  state: { stage: 1 },
};

const ANSWERS = {
  'a success': () => SUCCESS,
  'a refusal': () => ({ status: 'error', error: 'Не принято' }),
  'a lost answer': () => {
    throw new TypeError('Network request failed');
  },
};

type Outcome = keyof typeof ANSWERS;

/** Plays the platform, which answers everything in the same way. After `hold`, what is posted waits for `answer`. */
function playPlatform() {
  const requests: string[] = [];
  const investor = { id: 0 };
  const own: Readonly<Record<string, () => object>> = {
    '/invest/api/token/refresh/': () => ({ access: 'access', refresh: 'refresh' }),
    '/invest/api/sms/send_code': () => ({ status: 'skip' }),
    '/invest/api/account/info': () => ({ status: 'OK', data: { ...investor, phone: '7916' } }),
  };
  let outcome: Outcome = 'a success';
  let answer = () => {};
  let untilAnswer: Promise<void> | undefined;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, { method } = {}) => {
    const { pathname } = new URL(address as string);
    requests.push(`${method} ${pathname}`);
    if (method === 'POST' && !own[pathname]) {
      await untilAnswer;
    }
    return new Response(JSON.stringify((own[pathname] ?? ANSWERS[outcome])()));
  });
  return {
    requests,
    investor,
    hold(next: Outcome) {
      outcome = next;
      untilAnswer = new Promise((resolve) => (answer = resolve));
    },
    answer: () => answer(),
  };
}

/** Starts the app, and lets an investor sign in and submit forms. The platform hasn't answered yet. */
async function submit(forms: readonly string[], outcome: Outcome) {
  const platform = playPlatform();
  const app = await startApp();
  const { store } = app;
  async function signIn() {
    platform.investor.id += 1;
    await store.runSaga(() => performLoginWithTokens('access', 'refresh'));
  }
  await signIn();
  store.dispatch(infoHandler.fetch());
  // Contracts can only be sold if some are chosen.
  store.dispatch(portfolioSwitchSellMode({ mode: 'sell' }));
  store.dispatch(portfolioSellCheckAll());
  store.dispatch(renewSalePreview());
  await pass(5);
  platform.hold(outcome);
  for (const type of forms) {
    store.dispatch({ type, values: VALUES });
    // Only one code by SMS can be asked for at a time.
    await pass(0.01);
  }
  await pass(5);
  return { ...app, platform, signIn };
}

it('the values and the answer above suit every form', async () => {
  const { platform, countOf } = await submit(FORMS, 'a success');
  platform.answer();
  await pass(10);
  expect(FORMS.length).toBeGreaterThan(40);
  expect(FORMS.filter((type) => !countOf(type.replace('/SUBMIT_', '/SUCCESS_')))).toEqual([]);
});

/**
 * What may differ in the store: what the phone keeps for all its investors, how a sign-out stops the notifications to it, the
 * numbers of submits and loads, and the traces of global resets, which are compared by themselves.
 */
const IGNORED = new Set([
  ...Object.keys(persistedRecords),
  'device_uuid',
  'events',
  'notifications_push_revoke',
  'firstSubmit',
  'running',
  'answered',
  'GLOBAL_API',
  'last',
  'size',
]);

const withoutIgnored = (key: string, value: unknown) => (IGNORED.has(key) ? undefined : value);

/** Writes each record of the store as a line of its own. */
const describeState = (state: object) =>
  Object.entries(JSON.parse(JSON.stringify(state, withoutIgnored)) as object).flatMap(
    ([module, records]) =>
      Object.entries(records as object).map(
        ([name, record]) => `${module}.${name} is ${JSON.stringify(record)}`,
      ),
  );

const MOMENTS = {
  'before its answer': undefined,
  'right after its answer': 0.05,
  'ten seconds after its answer': 10,
};

type Case = { outcome: Outcome; moment: keyof typeof MOMENTS };

/** Returns what the app knows and asks for in the two minutes after the next investor has signed in. */
async function observe(forms: readonly string[], { outcome, moment }: Case): Promise<string[]> {
  const { store, actions, stop, platform, signIn } = await submit(forms, outcome);
  const seconds = MOMENTS[moment];
  if (seconds !== undefined) {
    platform.answer();
    await pass(seconds);
  }
  store.dispatch(logout());
  platform.requests.length = 0;
  actions.length = 0;
  await signIn();
  platform.answer();
  await pass(120);
  stop();
  const resets = actions.filter(({ type }) => type === CLEAR_FETCH_STATE);
  return [
    ...describeState(store.getState()),
    ...platform.requests.filter((request) => !request.endsWith('/revoke_device')),
    ...resets.map(() => 'all screens load again'),
  ];
}

/** Returns the lines that aren't among the others, or not as often. */
function listNew(lines: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return lines.filter((line) => {
    const index = left.indexOf(line);
    return index < 0 || !left.splice(index, 1);
  });
}

const CASES = (Object.keys(ANSWERS) as Outcome[]).flatMap((outcome) =>
  (Object.keys(MOMENTS) as Case['moment'][]).map((moment): Case => ({ outcome, moment })),
);

it.each(CASES)('$outcome, and a sign-out $moment', async (given) => {
  const expected = await observe([], given);
  const findTraces = async (forms: readonly string[]) =>
    listNew(await observe(forms, given), expected);
  const traces = { together: await findTraces(FORMS) };
  // Only a failure needs to know which forms are at fault.
  for (const form of traces.together.length > 0 ? FORMS : []) {
    Object.assign(traces, { [form]: await findTraces([form]) });
  }
  const found = Object.entries(traces).filter(([, lines]) => lines.length > 0);
  expect(Object.fromEntries(found)).toEqual({});
});
