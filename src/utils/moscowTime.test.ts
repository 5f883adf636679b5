import { moscowOffset } from './moscowTime';

const HOUR = 3_600_000;

it('agrees with the time zone data of this machine, hour by hour', () => {
  const hourInMoscow = new Intl.DateTimeFormat('en', {
    timeZone: 'Europe/Moscow',
    hour: 'numeric',
    hourCycle: 'h23',
  });
  const wrong: string[] = [];
  for (let instant = Date.UTC(1997, 0); instant < Date.UTC(2030, 0); instant += HOUR) {
    const date = new Date(instant);
    const expected = (date.getUTCHours() + moscowOffset(instant)) % 24;
    if (Number(hourInMoscow.format(date)) !== expected) {
      wrong.push(date.toISOString());
    }
  }
  expect(wrong).toEqual([]);
});
