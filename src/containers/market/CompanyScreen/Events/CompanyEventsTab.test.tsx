import { render, screen } from '@testing-library/react-native';

import type { CompanyEvent } from '#/api/marketCompany';

import { CompanyEventsTabItem } from './CompanyEventsTabItem';

const EVENT: CompanyEvent = { id: 1, event_type: 'stage', date: '2026-03-05T10:00:00', title: '' };
const FILES = [
  { title: 'Иск', url: '/1.pdf' },
  { title: 'Расчёт', name: 'Расчёт долга', url: '/2.pdf' },
];

it.each<[Partial<CompanyEvent>, string[]]>([
  [{}, ['stage']],
  [{ title: 'Платёж', amount: 0 }, ['Платёж']],
  [{ title: 'Платёж', amount: 1500 }, ['Платёж', '1 500,00 ₽']],
  [{ title: 'Взыскание', files: FILES }, ['Взыскание', 'Приложения: ', 'Иск', 'Расчёт долга']],
  [{ title: 'Взыскание', message: 'Суд', files: [] }, ['Взыскание', 'Суд']],
])('an event with %j', (fields, lines) => {
  render(<CompanyEventsTabItem {...EVENT} {...fields} first />);
  const texts = screen.getAllByText(/./).map(({ props }) => String(props.children));
  expect(texts.map((text) => text.replaceAll('\u00A0', ' '))).toEqual([
    '05.03.2026 10:00',
    ...lines,
  ]);
});
