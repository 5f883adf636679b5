import { act, renderHook } from '@testing-library/react-native';

import { useTickTimer, useTickTimerV2 } from './useTickTimer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const passes = (ms: number) => act(() => jest.advanceTimersByTime(ms));

/** The phone stops the app's timers while another app is in front, but not its clock. */
const isAway = (ms: number) => jest.setSystemTime(Date.now() + ms);

describe('the countdown of a window that asks for a confirmation', () => {
  const open = (seconds: number) =>
    renderHook(({ isOpen }: { isOpen: boolean }) => useTickTimer(seconds, [isOpen]), {
      initialProps: { isOpen: false },
    });

  it('shows each number in its time and then rests', () => {
    const { result } = open(5);
    const seen = [[0, result.current]];
    for (let time = 125; time <= 6000; time += 125) {
      passes(125);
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

  it('begins anew, at its full length at once, whenever the window opens', () => {
    const { result, rerender } = open(5);
    passes(60_000);
    rerender({ isOpen: true });
    expect(result.current).toBe(5);
    passes(2125);
    expect(result.current).toBe(2);
    rerender({ isOpen: false });
    expect(result.current).toBe(5);
    passes(125);
    expect(result.current).toBe(4);
  });

  it('has nothing to count without seconds', () => {
    expect(open(0).result.current).toBe(0);
    expect(jest.getTimerCount()).toBe(0);
  });
});

describe('the countdown until a code can be sent again', () => {
  const open = (startRunning: boolean) => {
    const drawn: number[] = [];
    const hook = renderHook(
      ({ code }: { code: string }) => {
        const countdown = useTickTimerV2(60, startRunning, [code]);
        drawn.push(countdown[0]);
        return countdown;
      },
      { initialProps: { code: 'first' } },
    );
    return { drawn, ...hook, left: () => hook.result.current[0] };
  };

  it.each([
    [true, 60],
    [false, 0],
  ])('started at once: %s, first shows %i and counts from 60', (startRunning, first) => {
    const { drawn, left } = open(startRunning);
    expect(drawn[0]).toBe(first);
    expect(left()).toBe(60);
    passes(3000);
    expect(left()).toBe(57);
    passes(60_000);
    expect(left()).toBe(0);
    expect(jest.getTimerCount()).toBe(0);
  });

  it('begins anew with another code and on request, also after its end', () => {
    const { rerender, result, left } = open(true);
    passes(20_500);
    rerender({ code: 'second' });
    expect(left()).toBe(60);
    passes(500);
    expect(left()).toBe(59);
    passes(59_000);
    expect(left()).toBe(0);
    act(() => result.current[1]());
    expect(left()).toBe(60);
    passes(1000);
    expect(left()).toBe(59);
  });

  it('goes on while the investor reads the message in another app', () => {
    const { result, left } = open(true);
    passes(10_000);
    isAway(24_400);
    passes(1000);
    expect(left()).toBe(25);

    isAway(300_000);
    act(() => result.current[1]());
    passes(1000);
    expect(left()).toBe(59);
  });
});
