import { act, renderHook } from '@testing-library/react-native';

import { useTickTimer, useTickTimerV2 } from './useTickTimer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** Plays time in another app: the phone stops this app's timers meanwhile, but its clock goes on. */
const spendInOtherApp = (ms: number) => jest.setSystemTime(Date.now() + ms);

describe('the countdown of a window that asks for a confirmation', () => {
  const open = (seconds: number) =>
    renderHook(({ isOpen }: { isOpen: boolean }) => useTickTimer(seconds, [isOpen]), {
      initialProps: { isOpen: false },
    });

  it('counts down second by second, and stops its timer at 0', () => {
    const { result } = open(5);
    /** Each number with the time when it first appeared. */
    const seen = [[0, result.current]];
    for (let time = 125; time <= 6000; time += 125) {
      wait(125);
      if (seen.at(-1)?.[1] !== result.current) {
        seen.push([time, result.current]);
      }
    }
    expect(seen).toEqual([
      [0, 5],
      [125, 4],
      [1125, 3],
      [2125, 2],
      [3125, 1],
      [4125, 0],
    ]);
    expect(jest.getTimerCount()).toBe(0);
  });

  it('restarts with its full length whenever the window opens or closes', () => {
    const { result, rerender } = open(5);
    wait(60_000);
    rerender({ isOpen: true });
    expect(result.current).toBe(5);
    wait(2125);
    expect(result.current).toBe(2);
    rerender({ isOpen: false });
    expect(result.current).toBe(5);
    wait(125);
    expect(result.current).toBe(4);
  });

  it("doesn't wait for an hour because the phone's clock is set back by one", () => {
    const { result } = open(5);
    wait(1125);
    jest.setSystemTime(Date.now() - 3_600_000);
    wait(1000);
    expect(result.current).toBe(2);
  });

  it('needs no timer if there are no seconds to count', () => {
    expect(open(0).result.current).toBe(0);
    expect(jest.getTimerCount()).toBe(0);
  });
});

describe('the countdown until a code can be sent again', () => {
  const open = (startRunning: boolean) => {
    /** What each render has shown, beginning with the very first. */
    const shown: number[] = [];
    const hook = renderHook(
      ({ code }: { code: string }) => {
        const countdown = useTickTimerV2(60, startRunning, [code]);
        shown.push(countdown[0]);
        return countdown;
      },
      { initialProps: { code: 'first' } },
    );
    return { shown, ...hook, left: () => hook.result.current[0] };
  };

  it.each([
    ['the full time if it starts running', 60, true],
    ['0 if it does not', 0, false],
  ])('counts from 60 to 0, and its first render shows %s', (_name, first, startRunning) => {
    const { shown, left } = open(startRunning);
    expect(shown[0]).toBe(first);
    expect(left()).toBe(60);
    wait(3000);
    expect(left()).toBe(57);
    wait(60_000);
    expect(left()).toBe(0);
    expect(jest.getTimerCount()).toBe(0);
  });

  it('restarts for another code and on request, even after its end', () => {
    const { rerender, result, left } = open(true);
    wait(20_500);
    rerender({ code: 'second' });
    expect(left()).toBe(60);
    wait(500);
    expect(left()).toBe(59);
    wait(59_000);
    expect(left()).toBe(0);
    act(() => result.current[1]());
    expect(left()).toBe(60);
    wait(1000);
    expect(left()).toBe(59);
  });

  it('goes on while the investor reads the code in another app', () => {
    const { result, left } = open(true);
    wait(10_000);
    spendInOtherApp(24_400);
    wait(1000);
    expect(left()).toBe(25);

    spendInOtherApp(300_000);
    act(() => result.current[1]());
    wait(1000);
    expect(left()).toBe(59);
  });
});
