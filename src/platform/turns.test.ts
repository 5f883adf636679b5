import { hasCome, hasGone, remove, want, type Turn } from './turns';

// In the mock, a window is gone as soon as it is removed; these tests need the time that it takes on a phone.
jest.unmock('#/platform/NativeModal');

const asked: string[] = [];

const turnOf = (name: string, level: Turn['level'] = 'screen'): Turn => ({
  level,
  setVisible: (isVisible) => asked.push(`${name} ${isVisible ? 'comes' : 'goes'}`),
});

beforeEach(() => {
  jest.useFakeTimers();
  asked.length = 0;
});
afterEach(() => {
  jest.runAllTimers();
  jest.useRealTimers();
});

it('opens or closes one window at a time, and brings a covered one back', () => {
  const sheet = turnOf('sheet');
  const code = turnOf('code', 'app');
  const hint = turnOf('hint');
  const closeSheet = want(sheet);
  const closeCode = want(code);
  const closeHint = want(hint);
  expect(asked).toEqual(['sheet comes']);
  hasCome(sheet);
  expect(asked.splice(0)).toEqual(['sheet comes', 'sheet goes']);
  hasGone(sheet);
  hasCome(code);
  expect(asked.splice(0)).toEqual(['code comes']);

  closeHint();
  closeCode();
  closeSheet();
  const closeAgain = want(sheet);
  expect(asked.splice(0)).toEqual(['code goes']);
  hasGone(code);
  expect(asked).toEqual(['sheet comes']);
  closeAgain();
});

it('goes on to the next window when an event is missed, or when an open window is unmounted', () => {
  const lost = turnOf('lost');
  const next = turnOf('next');
  want(lost)();
  const closeNext = want(next);
  jest.advanceTimersByTime(2000);
  expect(asked.splice(0)).toEqual(['lost comes', 'lost goes', 'next comes']);

  hasCome(next);
  closeNext();
  remove(next);
  hasGone(next);
  asked.length = 0;
  const close = want(lost);
  expect(asked).toEqual([]);
  jest.advanceTimersByTime(1000);
  expect(asked).toEqual(['lost comes']);
  close();
});
