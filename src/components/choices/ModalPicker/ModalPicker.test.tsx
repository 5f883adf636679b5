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
  it.each<[string, Partial<ModalPickerProps>]>([
    ['2024', { selectedValue: 2024 }],
    ['2024', { selectedValue: '2024' }],
    ['-', { selectedValue: 2030 }],
    ['-', { selectedValue: Number.NaN }],
    ['-', { selectedValue: 2024, items: [{ value: 2024 }] }],
    ['0 ₽', { items: LIMITS, selectedValue: '0' }],
    ['-', { items: LIMITS, selectedValue: '' }],
    ['Не ограничено', { items: LIMITS, selectedValue: undefined }],
  ])('shows "%s" for %j', (label, props) => {
    render(picker(props));
    expect(field()).toHaveTextContent(label);
  });
});

describe('on iOS', () => {
  it('reports what the wheel was turned to only once it is chosen', () => {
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

  it('forgets what the wheel was turned to when the sheet is closed', () => {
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

  it('follows its owner also while the wheel is turned', () => {
    const { rerender } = render(picker({ selectedValue: 2024 }));
    open();
    choose('2020');
    rerender(picker({ selectedValue: '2021.0' }));
    expect(chosenInList()).toBe('2021');
  });

  it('takes the first item, at which the wheel stands, when nothing was chosen before', () => {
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

  it.each([true, false])('a choice counts at once, with an arrow: %j', (showArrow) => {
    render(picker({ items: LIMITS, selectedValue: 0, showArrow }));
    choose('Не ограничено');
    expect(field()).toHaveTextContent('Не ограничено');
    choose('0 ₽');
    expect(change.mock.calls).toEqual([[null], ['0']]);
  });
});
