import type { UnknownAction } from 'redux';

import { startSandbox, type Sandbox, type SeenRequest } from '../sandbox/server';
import { registerTokenProvider } from '../src/api/client/token';
import { attachLogSink, type LogLine } from '../src/log';
import { settings } from '../src/settings';
import { buildStore } from '../src/state/framework/buildStore';
import type { EntryStorage } from '../src/state/framework/store/persistence';
import { ofAccount, ofDevice } from '../src/state/framework/store/registerDucks';
import type { Duck, StoreState } from '../src/state/framework/store/types';
import { investorRegistry } from '../src/state/investorRegistry';
import { persistedRecords } from '../src/state/persistedRecords';
import { registry } from '../src/state/registry';

/** Secure storage that lives as long as the test. */
export function memoryStorage(): EntryStorage & { entries: Map<string, string> } {
  const entries = new Map<string, string>();
  return {
    entries,
    readEntry: async (name) => entries.get(name) ?? null,
    writeEntry: async (name, text) => void entries.set(name, text),
  };
}

/** The longest wait in milliseconds. Without an end, a test that waits in vain would keep Jest from ever finishing. */
const PATIENCE = 25_000;

/** The real timer, which a test that hurries leaves alone. */
const wait = setTimeout;

const running: (() => void)[] = [];
afterEach(() => running.splice(0).forEach((stop) => stop()));

/** The app's store with one more state module, and a record of the actions it saw. */
export async function startStore(duck: Duck, storage: EntryStorage = memoryStorage()) {
  const actions: UnknownAction[] = [];
  const recorder = ofDevice({
    PREFIX: 'recorder',
    reducer: (_, action) => actions.push(action),
  });
  const { store, persistor, stop } = buildStore(
    { ...registry, ...investorRegistry, tested: ofAccount(duck), recorder },
    persistedRecords,
    storage,
  );
  running.push(stop);
  await persistor.restored;

  /** Waits until the store's state is as expected. */
  const until = (isExpected: (state: StoreState) => unknown) =>
    new Promise<void>((resolve, reject) => {
      const unsubscribe = store.subscribe(check);
      const timer = wait(() => {
        unsubscribe();
        reject(new Error(`The store never got there: ${String(isExpected)}`));
      }, PATIENCE);
      function check() {
        if (isExpected(store.getState())) {
          unsubscribe();
          clearTimeout(timer);
          resolve();
        }
      }
      check();
    });

  const countOf = (type: string) => actions.filter((action) => action.type === type).length;
  return { store, persistor, actions, countOf, until, stop };
}

const aMoment = () => new Promise((resolve) => setTimeout(resolve, 5));

/** Starts a sandbox before each test of a file, with the first account signed in, and stops it after the test. */
export function useSandbox(): { readonly current: Sandbox } {
  const platform = {} as { current: Sandbox };
  beforeEach(async () => {
    platform.current = await startSandbox();
    settings.platformAddress = platform.current.address;
    settings.suggestionsAddress = platform.current.address;
    settings.jivoAddress = platform.current.address;
    const { access } = platform.current.world.signIn();
    registerTokenProvider(async () => access);
  });
  afterEach(async () => {
    // A request that is being sent while the sandbox stops would keep Jest running for a minute.
    await aMoment();
    await platform.current.stop();
    // Requests that were still running fail now, and log that while `useLog` still listens.
    await aMoment();
  });
  return platform;
}

export async function eventually(isSo: () => boolean) {
  const end = performance.now() + PATIENCE;
  while (!isSo()) {
    if (performance.now() > end) {
      throw new Error(`This didn't come true: ${String(isSo)}`);
    }
    await new Promise((resolve) => setTimeout(resolve, 2));
  }
}

/**
 * Gives the app the time to do what it shouldn't. For what it should do, use `eventually`. One long pause may end on a busy
 * machine before the app has done anything, so there are many short ones.
 */
export async function settled(ms = 30) {
  const PAUSES = 10;
  for (let pause = 0; pause < PAUSES; pause += 1) {
    await new Promise((resolve) => setTimeout(resolve, ms / PAUSES));
  }
}

/** Waits until the sandbox has answered, and the app has had the time to take it in. */
export async function answered(request?: SeenRequest) {
  await eventually(() => request?.status !== undefined);
  await settled();
}

/** Collects what is logged during each test of a file, and keeps it off the console. */
export function useLog(): LogLine[] {
  const lines: LogLine[] = [];
  let detach = () => {};
  beforeEach(() => {
    lines.length = 0;
    detach = attachLogSink((line) => lines.push(line));
    for (const method of ['debug', 'info', 'warn', 'error'] as const) {
      jest.spyOn(console, method).mockImplementation();
    }
  });
  afterEach(() => {
    detach();
    jest.restoreAllMocks();
  });
  return lines;
}
