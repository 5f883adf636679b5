/*
 * Fake timers check that a measurement stops at its first reading, and sample answers check how
 * little of a failed request reaches the log.
 */
import { NetworkRequestStat, RequestFailure } from './errors';

afterEach(() => jest.useRealTimers());

it('a request that is still being measured has no end, until its duration is read', () => {
  jest.useFakeTimers({ now: 1000 });
  const stat = new NetworkRequestStat();
  jest.advanceTimersByTime(250);
  // The end is read before `getDuration` sets it, which is why this first text still shows `n/a`
  // beside 1250 - 1000 = 250.
  expect(String(stat)).toBe('startTime=1000; endTime=n/a; duration=250ms');
  jest.advanceTimersByTime(250);
  expect(String(stat)).toBe('startTime=1000; endTime=1250; duration=250ms');
  expect(stat.toJSON()).toEqual({
    startTime: '1970-01-01T00:00:01.000Z',
    endTime: '1970-01-01T00:00:01.250Z',
    duration: 250,
  });
});

it.each([
  [
    'the error and the names of the fields',
    { inn: '770123456789', error: 'Сбой' },
    { httpStatus: 400, error: 'Сбой', fields: ['inn', 'error'] },
  ],
  ['nothing but the status if it is a web page', '<p>770123456789</p>', { httpStatus: 400 }],
])('the log learns of a failed answer %s', (_, data, answer) => {
  // `toEqual` passes over the undefined `status` that `outlineOf` returns for the first body.
  const response = { status: 400, data };
  const facts = { name: 'RequestError', message: '', method: 'GET', address: '' } as const;
  expect(new RequestFailure({ ...facts, response }).answer).toEqual(answer);
});
