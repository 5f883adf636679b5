/*
 * Mounts two headers on a stack of screens and checks that the status bar follows the focused one,
 * there and back again.
 */
import { act, render, screen } from '@testing-library/react-native';
import { StatusBar } from 'react-native';

import { navigate, navigationRef } from '#/routing/navigate';
import { COLOR_OFF_WHITE, COLOR_OFF_WHITE__THEMED, COLOR_PREMIUM } from '#/theme';
import { Stack } from '#test/stack';

import { PageHeader } from './PageHeader';

/**
 * Lists every mounted `StatusBar`, so an expected array with one entry also proves that the
 * covered screen draws none.
 */
const bars = () =>
  screen.UNSAFE_getAllByType(StatusBar).map(({ props }) => [props.barStyle, props.backgroundColor]);

it("gives the phone's status bar the colours of the screen in sight", () => {
  render(
    <Stack
      screens={{
        tariff: <PageHeader title="Премиум" backgroundColor={COLOR_PREMIUM} barStyle="light" />,
        profile: <PageHeader title="Настройки" backgroundColor={COLOR_OFF_WHITE__THEMED} />,
      }}
    />,
  );
  expect(bars()).toEqual([['light-content', COLOR_PREMIUM]]);
  act(() => void navigate('profile'));
  // This header has no `barStyle`, so the theme decides on dark text.
  expect(bars()).toEqual([['dark-content', COLOR_OFF_WHITE]]);
  act(() => navigationRef.goBack());
  expect(bars()).toEqual([['light-content', COLOR_PREMIUM]]);
});
