import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ContextType, ReactElement } from 'react';
import { ActivityIndicator, Linking, StyleSheet, type ViewStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import {
  COLOR_ERROR_TEXT__DARK,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
  THEME_CONTEXT_VALUES,
  ThemeContext,
  type ThemeName,
} from '#/theme';

import { Button, type ButtonProps } from './Button';

const done: unknown[] = [];
const note =
  (what: string) =>
  (...details: unknown[]) =>
    void done.push([what, ...details]);

const navigation = { navigate: note('route') } as unknown as ContextType<typeof NavigationContext>;

beforeEach(() => {
  done.length = 0;
  jest.spyOn(Linking, 'openURL').mockImplementation(async (address) => {
    note('address')(address);
    throw new Error('No app opens this address');
  });
});
afterEach(() => jest.restoreAllMocks());

const show = (button: ReactElement, theme: ThemeName = 'light') =>
  render(
    <NavigationContext value={navigation}>
      <ThemeContext value={THEME_CONTEXT_VALUES[theme]}>{button}</ThemeContext>
    </NavigationContext>,
  );

/** The coloured area of the button: the nearest native view around its text. */
function surface() {
  let view = screen.getByText('Дальше').parent;
  while (view && typeof view.type !== 'string') {
    view = view.parent;
  }
  return view;
}

describe('a press', () => {
  const href = 'tel:+70000000000';

  it.each<[string, ButtonProps & { to?: 'market' }, unknown[]]>([
    ['opens the route', { to: 'market', href, onClick: note('click') }, [['route', 'market', {}]]],
    ['opens the address', { href, onClick: note('click') }, [['address', href]]],
    ['calls the handler, without the event', { onClick: note('click') }, [['click']]],
  ])('%s', (_, props, expected) => {
    show(<Button {...props} text="Дальше" />);
    fireEvent.press(screen.getByText('Дальше'));
    expect(done).toEqual(expected);
  });

  it.each([
    ['disabled', { disabled: true }],
    ['loading', { loading: true }],
  ])('does nothing while the button is %s', (_, state) => {
    show(<Button {...state} text="Дальше" onClick={note('click')} onLongPress={note('long')} />);
    fireEvent.press(screen.getByText('Дальше'));
    fireEvent(screen.getByText('Дальше'), 'longPress');
    expect(done).toEqual([]);
  });

  it('hands the route the properties that are not for the button, and also its type and size', () => {
    show(
      <Button
        to="company"
        loan_id={17}
        tab_id="dom"
        text="Дальше"
        type="secondary"
        size="small"
        outlined
        style={{ marginTop: 5 }}
        onLongPress={note('long')}
        testID="more"
      />,
    );
    fireEvent.press(screen.getByText('Дальше'));
    fireEvent(screen.getByText('Дальше'), 'longPress');
    expect(done).toEqual([
      ['route', 'company', { loan_id: 17, tab_id: 'dom', type: 'secondary', size: 'small' }],
      ['long'],
    ]);
  });
});

describe('the look', () => {
  const filled = { backgroundColor: COLOR_PRIMARY, opacity: 1 };
  const dimmed = { backgroundColor: COLOR_PRIMARY, borderColor: 'transparent', opacity: 0.5 };
  const outline = { backgroundColor: 'transparent', borderColor: COLOR_ERROR_TEXT__DARK };

  it.each<[string, ThemeName, ButtonProps, ViewStyle, string]>([
    ['of a loading button keeps its colours', 'light', { loading: true }, filled, COLOR_OFF_WHITE],
    ['of a disabled button is dimmed', 'light', { disabled: true }, dimmed, COLOR_OFF_WHITE],
    [
      'of a disabled button is filled even if outlined',
      'dark',
      { disabled: true, outlined: true },
      dimmed,
      COLOR_OFF_WHITE,
    ],
    [
      'of an outlined button has one colour for text and outline',
      'dark',
      { type: 'error', outlined: true },
      outline,
      COLOR_ERROR_TEXT__DARK,
    ],
  ])('%s', (_, theme, props, expected, color) => {
    show(<Button {...props} text="Дальше" />, theme);
    expect(surface()).toHaveStyle(expected);
    expect(screen.getByText('Дальше')).toHaveStyle({ color });
  });

  it('of a link stays the same if disabled or outlined', () => {
    show(<Button type="link" text="Дальше" />);
    const style = StyleSheet.flatten(surface()?.props.style);
    show(<Button type="link" text="Дальше" disabled outlined />);
    expect(StyleSheet.flatten(surface()?.props.style)).toEqual(style);
  });

  it('takes a given style for frame and surface, but gives only the frame a shadow and left margin', () => {
    const style = { marginTop: 5, marginLeft: 7, elevation: 3, borderRadius: 5 };
    show(<Button text="Дальше" size="large" round style={style} />);
    expect(screen.getByRole('button')).toHaveStyle(style);
    expect(surface()).toHaveStyle({ marginTop: 5, marginLeft: 0, borderRadius: 5 });
    expect(surface()).not.toHaveStyle({ elevation: 3 });
  });

  it('of a round button has a radius of half its height', () => {
    show(<Button text="Дальше" size="large" round />);
    expect(screen.getByRole('button')).toHaveStyle({ borderRadius: 27, overflow: 'hidden' });
  });
});

it('shows a spinner instead of its icon while loading', () => {
  const icon = () => <Text>icon</Text>;
  const { rerender } = render(<Button text="Дальше" icon={icon} iconPosition="right" />);
  expect(screen.queryByText('icon')).toBeOnTheScreen();
  rerender(<Button text="Дальше" icon={icon} iconPosition="right" loading />);
  expect(screen.queryByText('icon')).not.toBeOnTheScreen();
  expect(screen.UNSAFE_queryAllByType(ActivityIndicator).length).toBe(1);
  expect(screen.getByRole('button')).toBeBusy();
});

it('has a name of its own, which Android keeps beside the word "busy"', () => {
  render(<Button text="Чат" badge={2} loading />);
  expect(screen.getByLabelText('Чат новое: 2')).toBeBusy();
});
