import { memoryStorage, startStore, useLog } from '#test/testStore';

import { tokenHandler } from '../auth/tokenHandler';

import { resetAccount } from './accountReset';
import { assembleDuck } from './assembleDuck';
import { call, delay, put } from './effects';
import { onEvery } from './listeners';
import { modalHandler } from './modalHandler';
import { objectHandler } from './objectHandler';
import { getReducers, ofDevice } from './registerDucks';
import { simpleSagaHandler } from './simpleSagaHandler';
import { addToast, addToastError, addToastSuccess, closeToast, getToasts } from './toasts';

const log = useLog();

const choices = objectHandler('tested', 'choices', () => ({ loan: 0, note: { text: '' } }));
const dialog = modalHandler('tested', 'modal', 'search_modal');

describe('a state module', () => {
  const reducer = () => ({});

  it.each([
    [
      'without a prefix',
      { a: { PREFIX: 'x' }, b: { PREFIX: 'x' }, c: {} },
      'duck "c" with reducer',
    ],
    ['with a taken prefix', { a: { PREFIX: 'x' }, b: { PREFIX: 'x' } }, 'duck with "x" prefix'],
  ])('%s stops the start', (_, ducks, message) => {
    const registry = Object.entries(ducks).map(([key, duck]) => [
      key,
      ofDevice({ ...duck, reducer }),
    ]);
    expect(() => getReducers(Object.fromEntries(registry))).toThrow(message);
  });

  it('merges an update into its record, and resets it by an update without a value', async () => {
    const { store } = await startStore(assembleDuck('tested', [choices]));
    const after = (...values: Parameters<typeof choices.update>) => {
      store.dispatch(choices.update(...values));
      return choices.selector(store.getState());
    };
    expect(after({ loan: 7 })).toEqual({ loan: 7, note: { text: '' } });
    expect(after(null)).toEqual({ loan: 7, note: { text: '' } });
    expect(after()).toEqual({ loan: 0, note: { text: '' } });
  });

  it('opens one dialog, or each of a family', async () => {
    const { store } = await startStore(assembleDuck('tested', [dialog]));
    const after = (action: ReturnType<typeof dialog.open>) => {
      store.dispatch(action);
      return dialog.isOpen(store.getState());
    };
    expect(dialog.OPEN).toBe('tq/tested/OPEN_modal');
    expect(after(dialog.open())).toBe(true);
    expect(after(dialog.open(7))).toEqual({ 7: true });
    expect(after(dialog.open('a'))).toEqual({ 7: true, a: true });
    expect(after(dialog.close('7'))).toEqual({ 7: false, a: true });
    expect(after(dialog.close())).toBe(false);
  });
});

describe('a task that fails', () => {
  const fragile = simpleSagaHandler<string>('tested', 'WORK', function* work({ value }) {
    yield* delay(0);
    if (value === 'broken') {
      throw new Error('out of order');
    }
    yield* put(choices.update({ note: { text: value } }));
  });

  it('ends alone: its listener, the others and the store go on', async () => {
    const duck = assembleDuck('tested', [choices, fragile]);
    function* rootSaga() {
      yield* call(duck.rootSaga);
      throw new Error('no root');
    }
    const { store, until } = await startStore({ ...duck, rootSaga });
    store.dispatch(fragile.action('broken'));
    store.dispatch(fragile.action('sound'));
    await until((state) => choices.selector(state).note.text === 'sound');
    expect(log.filter(({ level }) => level === 'error')).toHaveLength(2);
  });
});

describe('the persisted records', () => {
  const tokens = { access: 'a', refresh: 'r', createdDate: '2027-01-01T00:00:00.000Z' };

  it('are back after a restart, as they were changed last', async () => {
    const storage = memoryStorage();
    const before = await startStore({}, storage);
    before.store.dispatch(tokenHandler.update(tokens));
    before.store.dispatch(tokenHandler.update({ access: 'b' }));
    await before.persistor.flush();

    const after = await startStore({}, storage);
    expect(tokenHandler.selector(after.store.getState())).toEqual({ ...tokens, access: 'b' });
    after.store.dispatch(tokenHandler.update());
    // No flush: the app may be killed right after a sign-out.
    expect(storage.entries.get('secure')).not.toContain('"b"');
  });

  it('count as absent when their entry is unreadable, and are not overwritten by that', async () => {
    const storage = memoryStorage();
    storage.entries.set('secure', '{"data":');
    const { store, persistor } = await startStore({}, storage);
    expect(tokenHandler.selector(store.getState()).access).toBeNull();
    expect(log).toContainEqual(expect.objectContaining({ level: 'error' }));
    await persistor.flush();
    expect(storage.entries.get('secure')).toBe('{"data":');
  });

  it('are waited for, however slow the storage is', async () => {
    const storage = memoryStorage();
    storage.entries.set('secure', JSON.stringify({ version: 1, data: tokens }));
    const { readEntry } = storage;
    storage.readEntry = async (name) => {
      await new Promise((resolve) => setTimeout(resolve, 50));
      return readEntry(name);
    };
    const { store } = await startStore({}, storage);
    expect(tokenHandler.selector(store.getState())).toEqual(tokens);
  });
});

it('the next account finds nothing of the last one, the phone keeps its own', async () => {
  const { store } = await startStore(assembleDuck('tested', [choices, dialog]));
  store.dispatch(choices.update({ loan: 7 }));
  store.dispatch(dialog.open());
  store.dispatch(tokenHandler.update({ access: 'next' }));
  store.dispatch(addToastSuccess('Готово'));
  store.dispatch(resetAccount());

  const state = store.getState();
  expect(choices.selector(state).loan).toBe(0);
  expect(dialog.isOpen(state)).toBeUndefined();
  expect(tokenHandler.selector(state).access).toBe('next');
  expect(getToasts(state)).toHaveLength(1);
});

describe('toasts', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const start = async () => {
    const starting = startStore({
      rootSaga: function* addTwoAtOnce() {
        yield* call(assembleDuck('tested', [], onEvery('both', bothSaga)).rootSaga);
      },
    });
    const { store } = await starting;
    const titles = () => getToasts(store.getState()).map(({ title }) => title);
    return { store, titles };
  };

  function* bothSaga() {
    yield* put(addToast({ title: 'first' }));
    yield* put(addToast({ title: 'second' }));
  }

  it('leave by themselves, troubles later', async () => {
    const { store, titles } = await start();
    store.dispatch(addToastSuccess('Готово'));
    store.dispatch(addToastError('Ошибка'));
    await jest.advanceTimersByTimeAsync(7000);
    expect(titles()).toEqual(['Готово', 'Ошибка']);
    await jest.advanceTimersByTimeAsync(600);
    expect(titles()).toEqual(['Ошибка']);
    await jest.advanceTimersByTimeAsync(8000);
    expect(titles()).toEqual([]);
  });

  it('replace an equal one, and start its time anew', async () => {
    const { store, titles } = await start();
    store.dispatch(addToastSuccess('Готово'));
    store.dispatch(addToastSuccess('Сохранено'));
    await jest.advanceTimersByTimeAsync(6000);
    store.dispatch(addToastSuccess('Готово'));
    expect(titles()).toEqual(['Сохранено', 'Готово']);
    await jest.advanceTimersByTimeAsync(6000);
    expect(titles()).toEqual(['Готово']);
  });

  it('leave half a second after a tap, and stay all when added at once', async () => {
    const { store, titles } = await start();
    store.dispatch({ type: 'both' });
    expect(titles()).toEqual(['first', 'second']);
    store.dispatch(closeToast(getToasts(store.getState())[0]!.id));
    await jest.advanceTimersByTimeAsync(499);
    expect(getToasts(store.getState())[0]!.renderState).toBe('closed');
    await jest.advanceTimersByTimeAsync(1);
    expect(titles()).toEqual(['second']);
  });
});
