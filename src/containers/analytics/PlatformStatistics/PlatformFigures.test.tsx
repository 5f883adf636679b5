/*
 * Feeds the tiles one fixed answer of the statistics route and checks that each title has its own
 * formatted figure. The eight numbers all differ, so a mix-up of two fields can't go unnoticed.
 */
import { screen } from '@testing-library/react-native';

import { renderScreen } from '#test/renderScreen';
import { useSandbox } from '#test/testStore';

import { PlatformFigures } from './PlatformFigures';

const platform = useSandbox();

it('each tile has its own figure', async () => {
  // Rates are fractions and the duration is in minutes: 0.015238 becomes 1,52%, and 2904 minutes,
  // a little over two days, become "2 дня".
  platform.current.interfere('GET /invest/api/public/stats', {
    body: {
      status: 'OK',
      data: {
        average_interest_rate_30days: 0.26349,
        loans_amount: 2_029_803_602.69,
        investors_count: 20_566,
        borrowers_count: 1204,
        average_duration: 2904,
        default_rate_all: 0.015238,
        average_market_interest_rate: 0.2412,
        market_volume_30days: 12_812_313,
      },
    },
  });
  await renderScreen({}, <PlatformFigures />);
  await screen.findByText('26,35 %');
  const texts = screen.getAllByText(/./).map(({ props }) => String(props.children));
  // The title of a tile stands below its figure.
  const figureOf = (title: string) => texts[texts.findIndex((text) => text.includes(title)) - 1];
  for (const [title, figure] of [
    ['на первичном рынке', '26,35 %'],
    ['Выдано кредитов', '2 029,80 млн ₽'],
    ['Инвесторов', '20 566'],
    ['Заемщиков', '1 204'],
    ['Среднее время', '2 дня'],
    ['Дефолтность', '1,52%'],
    ['ставка на вторичном рынке', '24,12%'],
    ['Объем торгов', '12,8 млн ₽'],
  ] as const) {
    // Non-breaking spaces are made plain before the comparison. The title is compared along with
    // the figure so that a failure names its tile.
    expect([title, figureOf(title)?.replaceAll('\u00A0', ' ')]).toEqual([title, figure]);
  }
});
