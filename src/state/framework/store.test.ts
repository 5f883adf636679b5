import { memoryStorage, startStore, useLog } from '#test/testStore';

import { getSharedSettings, sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { logout } from '../auth';
import { tokenHandler } from '../auth/tokenHandler';

import { buildStore } from './buildStore';
import { resetAccount } from './store/accountReset';
import { assembleDuck } from './store/assembleDuck';
import { addLateModules, call, delay, put } from './store/effects';
import { onEvery } from './store/listeners';
import { modalHandler } from './store/modalHandler';
import { objectHandler } from './store/objectHandler';
import { getReducers, ofAccount, ofDevice } from './store/registerDucks';
import { simpleSagaHandler } from './store/simpleSagaHandler';
import {
  addConnectionToast,
  addToast,
  addToastError,
  addToastSuccess,
  closeToast,
  getToasts,
} from './toasts';

const log = useLog();

const choices = objectHandler('tested', 'choices', () => ({ loan: 0, note: { text: '' } }));
const dialog = modalHandler('tested', 'modal', 'search_modal');

describe('a state module', () => {
  const reducer = () => ({});

  it.each([
    [
      'that has a reducer but no prefix',
      { a: { PREFIX: 'x' }, b: { PREFIX: 'x' }, c: {} },
      'duck "c" with reducer',
    ],
    [
      'that has the prefix of another one',
      { a: { PREFIX: 'x' }, b: { PREFIX: 'x' } },
      'duck with "x" prefix',
    ],
  ])('%s keeps the store from being built', (_, ducks, message) => {
    const registry = Object.entries(ducks).map(([key, duck]) => [
      key,
      ofDevice({ ...duck, reducer }),
    ]);
    expect(() => getReducers(Object.fromEntries(registry))).toThrow(message);
  });

  it('can not have two handlers with the same name, because one would overwrite the data of the other', () => {
    const form = objectHandler('tested', 'choices');
    expect(() => assembleDuck('tested', [choices, dialog, form])).toThrow('"choices"');
  });

  it('that nobody has registered is named in the log when something calls it', async () => {
    const { store } = await startStore({});
    store.dispatch(simpleSagaHandler('forgotten', 'LOAD', () => delay(0)).action());
    expect(log.map(({ message }) => message)).toEqual([
      expect.stringContaining('"tq/forgotten/LOAD"'),
    ]);
  });

  it('that waits for an investor is added once, and then works like the others', async () => {
    const greet = jest.fn(() => delay(0));
    const greeting = simpleSagaHandler('late', 'GREET', greet);
    const late = () => ({ late: ofAccount(assembleDuck('late', [greeting, counter])) });
    const counter = objectHandler('late', 'counter', () => ({ guests: 0 }));
    const { store, stop } = buildStore({}, {}, memoryStorage(), late);
    expect(counter.selector(store.getState())).toBeUndefined();
    await store.runSaga(addLateModules);
    store.dispatch(counter.update({ guests: 5 }));
    await store.runSaga(addLateModules);
    expect(counter.selector(store.getState())).toEqual({ guests: 5 });
    store.dispatch(greeting.action());
    expect(greet).toHaveBeenCalledTimes(1);
    stop();
  });

  it('changes the given fields of a record by an update, and resets it by one without a value', async () => {
    const { store } = await startStore(assembleDuck('tested', [choices]));
    const recordAfter = (...values: Parameters<typeof choices.update>) => {
      store.dispatch(choices.update(...values));
      return choices.selector(store.getState());
    };
    expect(recordAfter({ loan: 7 })).toEqual({ loan: 7, note: { text: '' } });
    expect(recordAfter(null)).toEqual({ loan: 7, note: { text: '' } });
    expect(recordAfter()).toEqual({ loan: 0, note: { text: '' } });
  });

  it('opens a single window, or one of several by its key', async () => {
    const { store } = await startStore(assembleDuck('tested', [dialog]));
    const isOpenAfter = (action: ReturnType<typeof dialog.open>) => {
      store.dispatch(action);
      return dialog.isOpen(store.getState());
    };
    expect(dialog.OPEN).toBe('tq/tested/OPEN_modal');
    expect(isOpenAfter(dialog.open())).toBe(true);
    expect(isOpenAfter(dialog.open(7))).toEqual({ 7: true });
    expect(isOpenAfter(dialog.open('a'))).toEqual({ 7: true, a: true });
    expect(isOpenAfter(dialog.close('7'))).toEqual({ 7: false, a: true });
    expect(isOpenAfter(dialog.close())).toBe(false);
  });
});

it('the store tells its listeners of each change once, also of one that another listener makes', async () => {
  const modules = { tested: ofAccount(assembleDuck('tested', [choices])) };
  const { store, persistor, stop } = buildStore(modules, {}, memoryStorage());
  await persistor.restored;
  const loan = () => choices.selector(store.getState()).loan;
  const seen: number[] = [];
  store.subscribe(() => {
    if (loan() === 1) {
      store.dispatch(choices.update({ loan: 2 }));
    }
  });
  store.subscribe(() => seen.push(loan()));
  store.dispatch(choices.update({ loan: 1 }));
  store.dispatch({ type: 'anything' });
  store.dispatch(choices.update({ loan: 3 }));
  expect(seen).toEqual([2, 3]);
  stop();
});

describe('a task that fails', () => {
  const fragile = simpleSagaHandler<string>('tested', 'WORK', function* work({ value }) {
    yield* delay(0);
    if (value === 'broken') {
      throw new Error('out of order');
    }
    yield* put(choices.update({ note: { text: value } }));
  });

  it('ends alone, and later actions still start their tasks', async () => {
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

describe('persisted records', () => {
  const tokens = { access: 'a', refresh: 'r', createdDate: '2027-01-01T00:00:00.000Z' };

  it('are there after a restart, with their last changes', async () => {
    const storage = memoryStorage();
    const before = await startStore({}, storage);
    before.store.dispatch(tokenHandler.update(tokens));
    before.store.dispatch(tokenHandler.update({ access: 'b' }));
    await before.persistor.flush();

    const after = await startStore({}, storage);
    expect(tokenHandler.selector(after.store.getState())).toEqual({ ...tokens, access: 'b' });
    after.store.dispatch(tokenHandler.update());
    // There is no flush here, because the app may be killed right after a sign-out.
    expect(storage.entries.get('secure')).not.toContain('"b"');
  });

  it('begin empty when their entry cannot be read, and do not overwrite it', async () => {
    const storage = memoryStorage();
    storage.entries.set('secure', '{"data":');
    const { store, persistor } = await startStore({}, storage);
    expect(tokenHandler.selector(store.getState()).access).toBeNull();
    expect(log).toContainEqual(expect.objectContaining({ level: 'error' }));
    await persistor.flush();
    expect(storage.entries.get('secure')).toBe('{"data":');
  });

  it('are not lost if their entries can only be read after the start', async () => {
    const storage = memoryStorage();
    const personal = { 1017: { extra_frost_viewed: true } };
    const settings = { push_notification_token: 'p', device_uuid: 'old', personal };
    storage.entries.set('secure', JSON.stringify({ version: 1, data: tokens }));
    storage.entries.set('shared_settings', JSON.stringify({ version: 1, data: settings }));
    const broken = jest.spyOn(storage, 'readEntry').mockRejectedValue(new Error('It is busy'));
    const { store, persistor } = await startStore({}, storage);
    broken.mockRestore();
    // This is what the start does if nobody is signed in.
    store.dispatch(logout());
    const changed = { 1017: { isPriceChartClosed: true } };
    const writing = jest.spyOn(storage, 'writeEntry');
    store.dispatch(sharedSettingsHandler.update({ device_uuid: 'new' }));
    store.dispatch(sharedSettingsHandler.update({ personal: changed }));
    await persistor.flush();
    // The app may be killed after any write.
    expect(writing.mock.calls.filter(([, text]) => !text.includes('"p"'))).toEqual([]);

    const after = await startStore({}, storage);
    expect(tokenHandler.selector(after.store.getState())).toEqual(tokens);
    const joined = {
      push_notification_token: 'p',
      device_uuid: 'new',
      personal: { 1017: { extra_frost_viewed: true, isPriceChartClosed: true } },
    };
    expect(getSharedSettings(after.store.getState())).toEqual(joined);
    expect(getSharedSettings(store.getState())).toEqual(joined);
  });

  it('have been read when the store is ready, even if the storage is slow', async () => {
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

it('an account reset empties the state of the account, and keeps that of the device', async () => {
  const { store } = await startStore(assembleDuck('tested', [choices, dialog]));
  store.dispatch(choices.update({ loan: 7 }));
  store.dispatch(dialog.open());
  store.dispatch(tokenHandler.update({ access: 'next' }));
  store.dispatch(addToastSuccess('Заявка на вывод 5 000,00 ₽ успешно создана.'));
  store.dispatch(resetAccount());

  const state = store.getState();
  expect(choices.selector(state).loan).toBe(0);
  expect(dialog.isOpen(state)).toBeUndefined();
  expect(tokenHandler.selector(state).access).toBe('next');
  expect(getToasts(state)).toEqual([]);
});

describe('toasts', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const start = async () => {
    const { rootSaga } = assembleDuck('tested', [], onEvery('ADD_TWO', addTwoToasts));
    const { store } = await startStore({ rootSaga });
    const titles = () => getToasts(store.getState()).map(({ title }) => title);
    return { store, titles };
  };

  function* addTwoToasts() {
    yield* put(addToast({ title: 'first' }));
    yield* put(addToast({ title: 'second' }));
  }

  it('disappear by themselves, errors later than others', async () => {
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

  it('replace one with the same text, and stay for their full time', async () => {
    const { store, titles } = await start();
    store.dispatch(addToastSuccess('Готово'));
    store.dispatch(addToastSuccess('Сохранено'));
    await jest.advanceTimersByTimeAsync(6000);
    store.dispatch(addToastSuccess('Готово'));
    expect(titles()).toEqual(['Сохранено', 'Готово']);
    await jest.advanceTimersByTimeAsync(6000);
    expect(titles()).toEqual(['Готово']);
  });

  it('are closed by nobody but themselves when another one with the same id replaces them', async () => {
    const { store, titles } = await start();
    store.dispatch(addConnectionToast('Нет связи'));
    await jest.advanceTimersByTimeAsync(14_900);
    store.dispatch(addConnectionToast('Всё ещё нет связи'));
    await jest.advanceTimersByTimeAsync(14_900);
    expect(titles()).toEqual(['Всё ещё нет связи']);

    // The tapped toast is still leaving when the next one comes.
    store.dispatch(closeToast(getToasts(store.getState())[0]!.id));
    store.dispatch(addConnectionToast('Опять'));
    await jest.advanceTimersByTimeAsync(1000);
    expect(titles()).toEqual(['Опять']);
  });

  it('disappear half a second after a tap, and do not replace others that are added at the same time', async () => {
    const { store, titles } = await start();
    store.dispatch({ type: 'ADD_TWO' });
    expect(titles()).toEqual(['first', 'second']);
    store.dispatch(closeToast(getToasts(store.getState())[0]!.id));
    await jest.advanceTimersByTimeAsync(499);
    expect(getToasts(store.getState())[0]!.renderState).toBe('closed');
    await jest.advanceTimersByTimeAsync(1);
    expect(titles()).toEqual(['second']);
  });
});
