import { Share } from 'react-native';

import { share } from './share';
import { noteTouch, openSheet } from './systemSheet';
import { hasCome, hasGone, want, type Turn } from './turns';

// In the mock, a window is gone as soon as it is removed; these tests need the time that it takes on a phone.
jest.unmock('#/platform/NativeModal');

const seen: string[] = [];

/** Opens a window that comes and goes at once, as soon as it may. */
function openWindow(name: string) {
  const turn: Turn = {
    level: 'app',
    setVisible(isVisible) {
      seen.push(`${name} ${isVisible ? 'comes' : 'goes'}`);
      (isVisible ? hasCome : hasGone)(turn);
    },
  };
  return want(turn);
}

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

beforeEach(() => {
  jest.useFakeTimers();
  seen.length = 0;
});
afterEach(() => jest.useRealTimers());

it('a sheet opens once no window is there, and no window or second sheet opens before it has gone', async () => {
  const closeCode = openWindow('code');
  let choose = (_: string) => {};
  const pick = openSheet(() => {
    seen.push('photos');
    return new Promise<string>((resolve) => (choose = resolve));
  });
  await pass(0);
  const closeNotice = openWindow('notice');
  expect(await openSheet(async () => 'documents')).toBeUndefined();
  await pass(60);
  expect(seen.splice(0)).toEqual(['code comes', 'code goes', 'photos']);

  choose('a photo');
  expect(await pick).toBe('a photo');
  await pass(0.3);
  expect(seen).toEqual([]);
  await pass(1);
  expect(seen.splice(0)).toEqual(['notice comes']);
  closeNotice();
  expect(seen).toEqual(['notice goes', 'code comes']);
  closeCode();
});

it('the next touch in the app ends a sheet that never reports its end, but not one that is still opening', async () => {
  jest.spyOn(Share, 'share').mockReturnValue(new Promise(() => {}));
  const closeCode = openWindow('code');
  const isOver = jest.fn();
  void share({ message: 'Текст' }).then(isOver);
  await pass(1);
  noteTouch();
  await pass(10);
  expect(isOver).not.toHaveBeenCalled();
  noteTouch();
  await pass(1);
  expect(isOver).toHaveBeenCalled();
  expect(seen).toEqual(['code comes', 'code goes', 'code comes']);
  closeCode();
});

it('a photo that the phone takes long to hand over is not lost by a touch meanwhile', async () => {
  const pick = openSheet(() => new Promise((resolve) => setTimeout(resolve, 20_000, 'a photo')));
  await pass(10);
  noteTouch();
  await pass(20);
  expect(await pick).toBe('a photo');
});
