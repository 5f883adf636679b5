import { fireEvent, render, screen } from '@testing-library/react-native';

import { formatDate } from '#/utils/format';
import { onBothSystems } from '#test/onBothSystems';

import { DatePicker, type DatePickerProps } from './DatePicker';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Shortly after midnight, when an hour's difference can change the day. */
const VALUE = new Date(2024, 1, 29, 0, 15);

const change = jest.fn<void, Parameters<DatePickerProps['onChange']>>();
beforeEach(() => change.mockClear());

const field = (props?: Partial<DatePickerProps>) => (
  <DatePicker value={VALUE} onChange={(event, date) => change(event, date)} {...props} />
);

type NativeProps = { date: number; minimumDate?: number; maximumDate?: number };

const native = () => screen.UNSAFE_queryByType('RNDateTimePicker' as never);
const nativeProps = () => native()?.props as NativeProps;
const pick = (timestamp: number) =>
  fireEvent(native()!, 'change', { nativeEvent: { timestamp, utcOffset: 0 } });

onBothSystems((system) => {
  const open = () => system === 'android' && fireEvent.press(screen.getByText('29.02.2024'));

  it.each([-1, 1])(
    'reports the chosen day, even if the phone counts time with a difference of %i h',
    (difference) => {
      render(field());
      open();
      pick(nativeProps().date + DAY + difference * HOUR);
      const [[event, date] = []] = change.mock.calls;
      expect(event?.type).toBe('set');
      expect(formatDate(date)).toBe('01.03.2024');
    },
  );

  it('never gives the phone a first day that is later than the last one', () => {
    const [minDate, maxDate] = [new Date(2024, 2, 5, 18), new Date(2024, 2, 4, 9)];
    const { rerender } = render(field({ minDate, maxDate }));
    open();
    expect(formatDate(nativeProps().minimumDate)).toBe('04.03.2024');
    expect(nativeProps().minimumDate).toBe(nativeProps().maximumDate);
    rerender(field({ minDate }));
    expect(formatDate(nativeProps().minimumDate)).toBe('05.03.2024');
    expect(nativeProps().maximumDate).toBeUndefined();
  });
});
