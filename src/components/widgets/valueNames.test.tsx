import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { ReactTestInstance } from 'react-test-renderer';

import { DataTable } from './DataTable/DataTable';
import { GroupProgressBar } from './GroupProgressBar/GroupProgressBar';
import { LegendItem } from './LegendItem/LegendItem';
import { PropertyItem } from './PropertyItem/PropertyItem';

const isNative = ({ type }: ReactTestInstance) => typeof type === 'string';

/** What a phone says of an element: its label, or else everything in it. */
function nameOf(element: ReactTestInstance): string {
  const { accessibilityLabel, children } = element.props;
  const inner = element
    .findAll((part) => part !== element && isNative(part), { deep: false })
    .map(nameOf);
  return accessibilityLabel ?? (inner.length > 0 ? inner.join(', ') : String(children ?? ''));
}

/** What the investor hears when they touch this text. Phones then read out the outermost accessible element. */
function hear(text: string) {
  let heard = screen.getByText(text);
  for (let around = heard.parent; around; around = around.parent) {
    heard = isNative(around) && around.props.accessible === true ? around : heard;
  }
  return nameOf(heard);
}

const row = { title: 'Доход', value: '250 ₽' };

it.each<[string, ReactElement, string]>([
  ['a line of a table', <DataTable key="1" data={[row]} />, 'Доход, 250 ₽'],
  [
    'a line with a hint',
    <DataTable key="2" data={[{ ...row, hint: 'До вычета налога' }]} />,
    'Доход: 250 ₽',
  ],
  [
    'a value that can be copied',
    <DataTable key="3" data={[row]} allowCopyValues />,
    'Доход: 250 ₽',
  ],
  ['a tile', <PropertyItem key="4" {...row} inverted />, 'Доход, 250 ₽'],
  ['a line of a legend', <LegendItem key="5" {...row} />, 'Доход, 250 ₽'],
  [
    'a line of a legend with a hint',
    <LegendItem key="6" {...row} hint="До вычета налога" />,
    'Доход: 250 ₽',
  ],
])('screen readers say what the value is in %s', (_, widget, words) => {
  render(widget);
  expect(hear('250 ₽').replaceAll('\u00A0', ' ')).toBe(words);
});

it('screen readers say what a share of a bar is', () => {
  render(<GroupProgressBar values={[0.2, 0.05]} labels={['Ожидаемый доход', 'Потери']} />);
  expect(hear('5,0 %')).toBe('Потери: 5,0 %');
});
