import { hasCome, hasGone, remove, want, type Turn } from './turns';

// In the mock, a window is gone as soon as it is removed; these tests need the time that it takes on a phone.
jest.unmock('#/platform/NativeModal');

const asked: string[] = [];

const turnOf = (name: string, isOfRoot = false): Turn => ({
  isOfRoot,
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
  const pin = turnOf('pin', true);
  const hint = turnOf('hint');
  const closeSheet = want(sheet);
  const closePin = want(pin);
  const closeHint = want(hint);
  expect(asked).toEqual(['sheet comes']);
  hasCome(sheet);
  expect(asked.splice(0)).toEqual(['sheet comes', 'sheet goes']);
  hasGone(sheet);
  hasCome(pin);
  expect(asked.splice(0)).toEqual(['pin comes']);

  closeHint();
  closePin();
  closeSheet();
  const closeAgain = want(sheet);
  expect(asked.splice(0)).toEqual(['pin goes']);
  hasGone(pin);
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
