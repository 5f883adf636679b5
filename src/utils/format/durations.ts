import { numWordForm } from './words';

/** Writes a duration in minutes roughly, as whole hours or days. */
export function formatMinutesDuration(
  minutes: number | string | null | undefined,
  empty = '-',
): string {
  const n = typeof minutes === 'number' ? Math.trunc(minutes) : Number.parseInt(minutes ?? '', 10);
  if (!n) {
    return empty;
  }
  if (n < 0) {
    return '-';
  }
  if (n <= 60) {
    return '< 1 часа';
  }
  const hours = Math.floor(n / 60);
  const days = Math.floor(hours / 24);
  return days > 0 ? numWordForm(days, 'day') : numWordForm(hours, 'hours');
}

/** Writes a duration in seconds compactly, such as "1ч 2м 5с", and leaves out the parts that are zero. */
export function formatTimeDuration(
  duration: unknown,
  [hourUnit = 'ч', minuteUnit = 'м', secondUnit = 'с']: readonly string[] = [],
): string {
  if (typeof duration !== 'number' || Number.isNaN(duration)) {
    return '-';
  }
  // The duration is rounded before it is split. Otherwise 119.7 seconds would be one minute and 60 seconds.
  const whole = Math.round(duration);
  if (whole < 60) {
    return `${whole}${secondUnit}`;
  }
  const { hours, minutes, seconds } = clockOf(whole);
  return [
    hours > 0 && `${hours}${hourUnit}`,
    minutes > 0 && `${minutes}${minuteUnit}`,
    seconds > 0 && `${seconds}${secondUnit}`,
  ]
    .filter(Boolean)
    .join(' ');
}

/** Writes a duration in seconds as minutes and seconds, such as "62:05". */
export function renderSeconds(duration: number): string {
  const { hours, minutes, seconds } = clockOf(duration);
  return [hours * 60 + minutes, seconds].map(twoDigits).join(':');
}

/** Writes a duration in seconds as hours, minutes and seconds, such as "01:02:05". */
export function renderHourSeconds(duration: number): string {
  const { hours, minutes, seconds } = clockOf(duration);
  return [hours, minutes, seconds].map(twoDigits).join(':');
}

const twoDigits = (n: number) => String(n).padStart(2, '0');

function clockOf(duration: number) {
  const whole = duration > 0 ? Math.floor(duration) : 0;
  return {
    hours: Math.floor(whole / 3600),
    minutes: Math.floor(whole / 60) % 60,
    seconds: whole % 60,
  };
}
