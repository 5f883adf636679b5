import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image, StyleSheet, type TextStyle } from 'react-native';

import { navigationRef } from '#/navigation/navigate';
import { FONT_SIZE_LARGE, FONT_SIZE_SMALL, FONT_SIZE_XLARGE } from '#/theme';
import { useLog } from '#test/testStore';

import { HtmlMarkup, type HtmlMarkupProps } from './HtmlMarkup';

const log = useLog();

type Drawn = { type: string; children: Drawn[] | null } | string;

const textOf = (drawn: Drawn): string =>
  typeof drawn === 'string' ? drawn : (drawn.children ?? []).map(textOf).join('');

/** What stands apart from the rest: texts that run on as one, and pictures. */
const partsOf = (drawn: Drawn): string[] => {
  if (typeof drawn === 'string' || drawn.type === 'Text') {
    return [textOf(drawn)];
  }
  return drawn.type === 'Image' ? ['(picture)'] : (drawn.children ?? []).flatMap(partsOf);
};

function draw(html: string, props?: Partial<HtmlMarkupProps>) {
  render(<HtmlMarkup html={html} {...props} />);
  return partsOf(screen.toJSON() as Drawn);
}

it.each<[string, string[], Partial<HtmlMarkupProps>?]>([
  ['Ставка <b>21&nbsp;%</b> годовых', ['Ставка 21\u00a0% годовых']],
  ['Ставка <b>21 %</b>', ['Ставка ', '21 %'], { wrapElement: 'div' }],
  ['Ставка 21 %', ['Ставка 21 %'], { noWrap: true }],
  ['', [], { wrapElement: 'div' }],
  ['<p>Один</p>\r\n\r\n<p>Два</p>', ['Один', 'Два']],
  ['<p>\nслова\n</p>', ['слова']],
  ['<p>две\nстроки</p>', ['две\nстроки']],
  ['<p>ставка\n<b>выросла</b></p>', ['ставка выросла']],
  ['<p>Иван<br>\nПётр<br></p>', ['Иван\nПётр']],
  ['<div>Иван<br>Пётр<br><br>Анна</div>', ['Иван', 'Пётр', ' ', 'Анна']],
  ['<p><i>а</i><em>б</em><u>в</u><span>г</span><!-- д --><style>е {}</style></p>', ['абвг']],
  ['<ul>вне<li>раз</li>вне<li>два</li></ul>', ['●', 'раз', '●', 'два']],
  [
    '<ol><li>раз</li><li>два<ul><li>три</li></ul></li></ol>',
    ['1.', 'раз', '2.', 'два', '●', 'три'],
  ],
  ['<p>до<img src="/a.png" width="2" height="1">после</p>', ['до', '(picture)', 'после']],
])('draws %j as %j', (html, parts, props = {}) => {
  expect(draw(html, props)).toEqual(parts);
});

it.each<[string, TextStyle, Partial<HtmlMarkupProps>?]>([
  ['<p>слово</p>', { fontFamily: 'SFProDisplay-Medium', fontSize: FONT_SIZE_SMALL, color: 'red' }],
  ['<h2>слово</h2>', { fontFamily: 'SFProDisplay-Bold', fontSize: FONT_SIZE_XLARGE }],
  ['<h3><b>слово</b></h3>', { fontFamily: 'SFProDisplay-Semibold', fontSize: FONT_SIZE_LARGE }],
  ['<h5><b>слово</b></h5>', { fontFamily: 'SFProDisplay-Bold', fontSize: FONT_SIZE_SMALL }],
  ['<h2><b>слово</b></h2>', { color: 'white' }, { color: 'white' }],
])('sets the words of %s', (html, style, props = {}) => {
  draw(html, { textStyle: { color: 'red' }, ...props });
  expect(StyleSheet.flatten(screen.getByText('слово').props.style)).toMatchObject(style);
});

it('gives a picture without a size its own shape, once that is known', () => {
  const getSize = jest.spyOn(Image, 'getSize').mockImplementation();
  expect(draw('<img src="https://pictures.example/a.png" width="100%">')).toEqual([]);
  const [[uri, take]] = getSize.mock.calls as [[string, (width: number, height: number) => void]];
  expect(uri).toBe('https://pictures.example/a.png');
  act(() => take(300, 100));
  expect(partsOf(screen.toJSON() as Drawn)).toEqual(['(picture)']);
  screen.rerender(<HtmlMarkup html='<img src="https://pictures.example/b.png">' />);
  expect(partsOf(screen.toJSON() as Drawn)).toEqual([]);
});

it.each([
  '<p><a href="/invest/v3/news/57">слово</a></p>',
  '<a href="/invest/v3/news/57"><img src="/a.png" width="2" height="1"></a>',
])('opens the news item behind %s', (html) => {
  const navigate = jest.fn();
  const navigator: unknown = { navigate, isReady: () => true };
  navigationRef.current = navigator as typeof navigationRef.current;
  draw(html);
  fireEvent.press(screen.getByRole('link'));
  expect(navigate).toHaveBeenCalledWith('news', { newsId: 57 });
});

it('shows a text that it can not draw as it came', () => {
  const html = `${'<b>'.repeat(10_000)}слово`;
  expect(draw(html)).toEqual([html]);
  expect(log).toEqual([expect.objectContaining({ level: 'warning', message: '[DOMRenderer]' })]);
});
