import { screen, waitFor, within } from '@testing-library/react-native';

import { ChartSize } from '#/utils/dateSeries';
import { parseDate } from '#/utils/format';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { PersonalChartSizeSwitcher } from './PersonalChartSizeSwitcher';

const platform = useSandbox();
useLog();

it.each([
  { months: 0, size: 0, shown: 'Неделя [Месяц]' },
  { months: 1, size: 0, shown: 'Неделя [Месяц]' },
  { months: 3, size: 0, shown: 'Неделя Месяц [3М]' },
  { months: 3, size: 93, shown: 'Неделя Месяц [3М]' },
  { months: 3, size: 7, shown: '[Неделя] Месяц', allowedSizes: [ChartSize.Week, ChartSize.Month] },
  { months: 4, size: 93, shown: 'Неделя Месяц [4М]' },
  { months: 6, size: 186, shown: 'Неделя Месяц [6М]' },
  { months: 9, size: 186, shown: 'Неделя Месяц [Полгода] 9М' },
  { months: 12, size: 372, shown: 'Неделя Месяц Полгода [1Г]' },
  { months: 13, size: 372, shown: 'Неделя Месяц Год [Все]' },
  { months: 13, size: 93, shown: 'Неделя Месяц Год [Все]' },
  { months: 13, size: 31, shown: 'Неделя [Месяц] Год Все' },
])('after $months months, $size days are chosen like this: $shown', async (visit) => {
  const { months, size, shown, allowedSizes } = visit;
  const start_date = parseDate(Date.now())
    .subtract(months, 'month')
    .subtract(1, 'day')
    .toISOString();
  platform.current.interfere('GET /invest/api/account/details', {
    body: { status: 'OK', data: { summary: { start_date } } },
  });
  await renderScreen(
    {},
    <PersonalChartSizeSwitcher size={size} allowedSizes={allowedSizes} onChange={jest.fn()} />,
  );
  await waitFor(() => expect(screen.queryByLabelText('Загрузка')).toBeNull());
  const texts = screen.getAllByRole('button').map((button) => {
    const text = within(button).getByText(/./).props.children as string;
    return button.props.accessibilityState?.selected ? `[${text}]` : text;
  });
  expect(texts.join(' ')).toBe(shown);
});

it('never calls the whole history a month while it is unknown how long that is', async () => {
  let fail = () => {};
  platform.current.interfere('GET /invest/api/account/details', {
    status: 500,
    hold: new Promise<void>((resolve) => (fail = resolve)),
  });
  await renderScreen({}, <PersonalChartSizeSwitcher size={ChartSize.All} onChange={jest.fn()} />);
  expect(screen.queryByRole('button', { selected: true })).toBeNull();
  fail();
  await waitFor(() => within(screen.getByRole('button', { selected: true })).getByText('Все'));
});
