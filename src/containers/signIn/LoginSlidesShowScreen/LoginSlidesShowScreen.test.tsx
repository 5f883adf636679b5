import { act, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';
import { navigationRef } from '#/routing/navigate';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';

import { LoginSlidesShowScreen } from './LoginSlidesShowScreen';
import { SLIDES } from './slides';

const SECONDS_PER_SLIDE = 7;
const [first, ...others] = SLIDES.map((slide) => slide.title);

it('shows its slides in an endless round, but stops while another screen covers it', async () => {
  jest.useFakeTimers();
  await renderScreen(
    {},
    <Stack screens={{ home: <LoginSlidesShowScreen />, phone: <Text>Телефон</Text> }} />,
  );
  const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
  const title = () => screen.getByRole('header').props.children as string;

  act(() => navigationRef.navigate('phone'));
  pass(60);
  expect(title()).toBe(first);
  act(() => navigationRef.goBack());
  const seen = SLIDES.map(() => {
    pass(SECONDS_PER_SLIDE);
    return title();
  });
  expect(seen).toEqual([...others, first]);
  jest.useRealTimers();
});
