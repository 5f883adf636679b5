import { fireEvent, render, screen } from '@testing-library/react-native';

import {
  COLOR_TITLE_ACTIVE,
  COLOR_WHITE_CARD_SHADOW,
  THEME_CONTEXT_VALUES,
  ThemeContext,
} from '#/theme';

import { FeatureCard } from './FeatureCard';

it.each([
  ['#FFF', COLOR_WHITE_CARD_SHADOW],
  ['#ffffff', COLOR_WHITE_CARD_SHADOW],
  ['#F0F5FA', '#F0F5FA'],
  ['#FFFFF0', '#FFFFF0'],
])('a card of the colour %s casts a shadow of %s', (color, shadowColor) => {
  const press = jest.fn();
  render(<FeatureCard title="Стратегия" color={color} onClick={press} />);
  expect(screen.getByRole('button')).toHaveStyle({ shadowColor });
  fireEvent.press(screen.getByText('Стратегия'));
  expect(press).toHaveBeenCalledTimes(1);
});

it('keeps its text dark in the dark theme, where the card stays light', () => {
  render(
    <ThemeContext value={THEME_CONTEXT_VALUES.dark}>
      <FeatureCard description="<p>Риск <b>умеренный</b></p>" descriptionAsHtml />
    </ThemeContext>,
  );
  expect(screen.getByText('умеренный')).toHaveStyle({ color: COLOR_TITLE_ACTIVE });
});
