import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { setOs } from '#/platform/os';
import { formatDate } from '#/utils/format';

import { DatePicker } from './DatePicker';

type Dialog = {
  value: Date;
  onValueChange: (event: object, date: Date) => void;
  onDismiss(): void;
};

/** All dialogs that the phone was asked to open. */
const mockDialogs: Dialog[] = [];

jest.mock('@react-native-community/datetimepicker', () =>
  jest.requireActual('@react-native-community/datetimepicker/src/datetimepicker.android'),
);
jest.mock('@react-native-community/datetimepicker/src/DateTimePickerAndroid', () => ({
  DateTimePickerAndroid: {
    open: (dialog: Dialog) => mockDialogs.push(dialog),
    dismiss: () => mockDialogs.splice(0).forEach(({ onDismiss }) => onDismiss()),
  },
}));

beforeAll(() => setOs('android'));
afterAll(() => setOs(undefined));
beforeEach(() => mockDialogs.splice(0));

const reported: string[] = [];
beforeEach(() => reported.splice(0));

/** A field whose owner passes a new date and a new function at each drawing. */
const field = (minute: number) => (
  <DatePicker
    value={new Date(2024, 1, 29, 0, minute)}
    onChange={({ type }, date) => reported.push(`${type} ${formatDate(date)}`)}
  />
);
const open = () => fireEvent.press(screen.getByText('29.02.2024'));

it('opens a single dialog, and highlights the field until a date is picked', () => {
  const { rerender } = render(field(1));
  const closed = JSON.stringify(screen.toJSON());
  open();
  open();
  expect(JSON.stringify(screen.toJSON())).not.toBe(closed);
  rerender(field(2));
  expect(mockDialogs).toHaveLength(1);
  act(() => mockDialogs[0]?.onValueChange({}, new Date(2024, 2, 8, 12)));
  expect(reported).toEqual(['set 08.03.2024']);
  expect(JSON.stringify(screen.toJSON())).toBe(closed);
});

it('reports the old date when the dialog is closed without a choice, and can be opened again', () => {
  render(field(1));
  open();
  act(() => mockDialogs[0]?.onDismiss());
  expect(reported).toEqual(['dismissed 29.02.2024']);
  open();
  expect(mockDialogs).toHaveLength(1);
});

it('closes the dialog together with its screen, and reports nothing then', () => {
  const { unmount } = render(field(1));
  open();
  unmount();
  expect(mockDialogs).toEqual([]);
  expect(reported).toEqual([]);
});
