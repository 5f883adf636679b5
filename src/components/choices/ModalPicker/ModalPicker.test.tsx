import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { setOs } from '#/platform/os';
import { buildRange } from '#/utils/lists';
import { onBothSystems } from '#test/onBothSystems';

import { ModalPicker, type ModalPickerProps } from './ModalPicker';

const YEARS = buildRange(2018, 2024).map((value) => ({ value, label: String(value) }));
const LIMITS = [
  { label: '0 ₽', value: 0 },
  { label: 'Не ограничено', value: null },
];

const change = jest.fn();
beforeEach(() => change.mockClear());

const picker = (props: Partial<ModalPickerProps>) => (
  <ModalPicker showArrow items={YEARS} onValueChange={change} testID="field" {...props} />
);
const press = (text: string) => fireEvent.press(screen.getByText(text));
const field = () => screen.getByTestId('field');
const open = () => fireEvent.press(field());

type NativeList = { items: { label: string; value: string }[]; selectedIndex: number };

const list = () => screen.UNSAFE_getByType('RNCPicker' as never);
const chosenInList = () => {
  const { items, selectedIndex } = list().props as NativeList;
  return items[selectedIndex]?.label;
};
function choose(label: string) {
  const { items } = list().props as NativeList;
  const newIndex = items.findIndex((item) => item.label === label);
  fireEvent(list(), 'change', { nativeEvent: { newIndex, newValue: items[newIndex]?.value } });
}

onBothSystems(() => {
  it.each<[string, string, Partial<ModalPickerProps>]>([
    ['2024', 'a number', { selectedValue: 2024 }],
    ['2024', 'a number given as text', { selectedValue: '2024' }],
    ['-', 'a value that no item has', { selectedValue: 2030 }],
    ['-', 'NaN', { selectedValue: Number.NaN }],
    ['-', 'an item without a label', { selectedValue: 2024, items: [{ value: 2024 }] }],
    ['0 ₽', 'a zero given as text', { items: LIMITS, selectedValue: '0' }],
    ['-', 'an empty text, which is no zero', { items: LIMITS, selectedValue: '' }],
    ['Не ограничено', 'no value, like null', { items: LIMITS, selectedValue: undefined }],
  ])('shows "%s" for %s', (label, _, props) => {
    render(picker(props));
    expect(field()).toHaveTextContent(label);
  });
});

describe('on iOS', () => {
  it('reports the value of the wheel only after a press on "Выбрать"', () => {
    render(picker({ selectedValue: 2024 }));
    open();
    press('Выбрать');
    open();
    choose('2023');
    expect(change.mock.calls).toEqual([[2024]]);
    press('Выбрать');
    expect(change.mock.calls).toEqual([[2024], ['2023']]);
    expect(screen.queryByText('Выбрать')).not.toBeOnTheScreen();
  });

  it('forgets the value of the wheel when the sheet is closed without a choice', () => {
    render(picker({ selectedValue: 2024 }));
    open();
    choose('2020');
    press('Закрыть');
    expect(field()).toHaveTextContent('2024');
    open();
    expect(chosenInList()).toBe('2024');
    choose('2020');
    fireEvent(screen.getByText('Выбрать'), 'requestClose');
    expect(field()).toHaveTextContent('2024');
    expect(change).not.toHaveBeenCalled();
  });

  it.each(['Закрыть', 'Выбрать'])('a wheel that still turns after "%s" changes nothing', (text) => {
    render(picker({ selectedValue: 2024 }));
    open();
    const { onChange } = list().props as { onChange(event: object): void };
    press(text);
    act(() => onChange({ nativeEvent: { newIndex: 0, newValue: '2018' } }));
    expect(field()).toHaveTextContent('2024');
  });

  it('takes over a new value from its owner, even while the wheel is open', () => {
    const { rerender } = render(picker({ selectedValue: 2024 }));
    open();
    choose('2020');
    rerender(picker({ selectedValue: '2021.0' }));
    expect(chosenInList()).toBe('2021');
  });

  it('chooses the first item, which the wheel shows, if there was no value before', () => {
    render(picker({}));
    open();
    expect(chosenInList()).toBe('2018');
    press('Выбрать');
    expect(change.mock.calls).toEqual([['2018']]);
  });
});

describe('on Android', () => {
  beforeAll(() => setOs('android'));
  afterAll(() => setOs(undefined));

  it.each([
    ['with', true],
    ['without', false],
  ])('a choice counts at once in a field %s an arrow', (_, showArrow) => {
    render(picker({ items: LIMITS, selectedValue: 0, showArrow }));
    choose('Не ограничено');
    expect(field()).toHaveTextContent('Не ограничено');
    choose('0 ₽');
    expect(change.mock.calls).toEqual([[null], ['0']]);
  });
});
