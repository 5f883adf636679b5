import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image, StyleSheet, type TextStyle } from 'react-native';

import { navigationRef } from '#/routing/navigate';
import { FONT_SIZE_LARGE, FONT_SIZE_SMALL, FONT_SIZE_XLARGE } from '#/theme';
import { useLog } from '#test/testStore';

import { HtmlMarkup, type HtmlMarkupProps } from './HtmlMarkup';

const log = useLog();

type Drawn = { type: string; children: Drawn[] | null } | string;

const textOf = (drawn: Drawn): string =>
  typeof drawn === 'string' ? drawn : (drawn.children ?? []).map(textOf).join('');

/** The separate parts of a drawing, from top to bottom: whole texts and pictures. */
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

it.each<[string, string, string[], Partial<HtmlMarkupProps>?]>([
  [
    'a text with bold words as one paragraph',
    'Ставка <b>21&nbsp;%</b> годовых',
    ['Ставка 21\u00a0% годовых'],
  ],
  [
    'a text that begins with a bold word as one paragraph',
    '<b>Ставка</b> в этом <b>месяце</b>',
    ['Ставка в этом месяце'],
  ],
  [
    'the text after a list as one paragraph',
    'Бонус:<ul><li>раз</li></ul>а потом <b>два</b>!',
    ['Бонус:', '●', 'раз', 'а потом два!'],
  ],
  [
    'a text and its bold words on separate lines if wrapped in a div',
    'Ставка <b>21 %</b>',
    ['Ставка ', '21\u00a0%'],
    { wrapElement: 'div' },
  ],
  ['a text without an element around it', 'Ставка 21 %', ['Ставка 21\u00a0%'], { noWrap: true }],
  ['nothing for an empty text', '', [], { wrapElement: 'div' }],
  [
    'paragraphs without the empty lines between them',
    '<p>Один</p>\r\n\r\n<p>Два</p>',
    ['Один', 'Два'],
  ],
  ['a paragraph without line breaks at its ends', '<p>\nслова\n</p>', ['слова']],
  ['a line break within a text', '<p>две\nстроки</p>', ['две\nстроки']],
  [
    'a line break before a bold word as a space',
    '<p>ставка\n<b>выросла</b></p>',
    ['ставка выросла'],
  ],
  ['a <br> within a paragraph, but not at its end', '<p>Иван<br>\nПётр<br></p>', ['Иван\nПётр']],
  [
    'an empty line for a second <br> in a div',
    '<div>Иван<br>Пётр<br><br>Анна</div>',
    ['Иван', 'Пётр', ' ', 'Анна'],
  ],
  [
    'inline elements as one text, without comments and styles',
    '<p><i>а</i><em>б</em><u>в</u><span>г</span><!-- д --><style>е {}</style></p>',
    ['абвг'],
  ],
  [
    'the items of a list, but no text between them',
    '<ul>вне<li>раз</li>вне<li>два</li></ul>',
    ['●', 'раз', '●', 'два'],
  ],
  [
    'a list within a numbered one',
    '<ol><li>раз</li><li>два<ul><li>три</li></ul></li></ol>',
    ['1.', 'раз', '2.', 'два', '●', 'три'],
  ],
  [
    'a picture between the two parts of a paragraph',
    '<p>до<img src="/a.png" width="2" height="1">после</p>',
    ['до', '(picture)', 'после'],
  ],
])('draws %s', (_, html, parts, props = {}) => {
  expect(draw(html, props)).toEqual(parts);
});

it.each<[string, string, TextStyle, Partial<HtmlMarkupProps>?]>([
  [
    'a paragraph in the given text style',
    '<p>слово</p>',
    { fontFamily: 'SFProDisplay-Medium', fontSize: FONT_SIZE_SMALL, color: 'red' },
  ],
  [
    'a heading in large bold letters',
    '<h2>слово</h2>',
    { fontFamily: 'SFProDisplay-Bold', fontSize: FONT_SIZE_XLARGE },
  ],
  [
    'bold words of a heading like the rest of it',
    '<h3><b>слово</b></h3>',
    { fontFamily: 'SFProDisplay-Semibold', fontSize: FONT_SIZE_LARGE },
  ],
  [
    'bold words of a low heading like those of a paragraph',
    '<h5><b>слово</b></h5>',
    { fontFamily: 'SFProDisplay-Bold', fontSize: FONT_SIZE_SMALL },
  ],
  [
    'even a bold heading in a colour given for all words',
    '<h2><b>слово</b></h2>',
    { color: 'white' },
    { color: 'white' },
  ],
])('draws %s', (_, html, style, props = {}) => {
  draw(html, { textStyle: { color: 'red' }, ...props });
  expect(StyleSheet.flatten(screen.getByText('слово').props.style)).toMatchObject(style);
});

it('draws a picture without a given size once the size of its file is known', () => {
  const getSize = jest.spyOn(Image, 'getSize').mockImplementation();
  expect(draw('<img src="https://pictures.example/a.png" width="100%">')).toEqual([]);
  const [[uri, reportSize]] = getSize.mock.calls as [
    [string, (width: number, height: number) => void],
  ];
  expect(uri).toBe('https://pictures.example/a.png');
  act(() => reportSize(300, 100));
  expect(partsOf(screen.toJSON() as Drawn)).toEqual(['(picture)']);

  // Another picture in the same place has to wait for its own size.
  screen.rerender(<HtmlMarkup html='<img src="https://pictures.example/b.png">' />);
  expect(partsOf(screen.toJSON() as Drawn)).toEqual([]);
});

it.each([
  ['text', '<p><a href="/invest/v3/news/57">слово</a></p>'],
  ['picture', '<a href="/invest/v3/news/57"><img src="/a.png" width="2" height="1"></a>'],
])('opens a news item when its linked %s is pressed', (_, html) => {
  const navigate = jest.fn();
  const navigator: unknown = { navigate, isReady: () => true };
  navigationRef.current = navigator as typeof navigationRef.current;
  draw(html);
  fireEvent.press(screen.getByRole('link'));
  expect(navigate).toHaveBeenCalledWith('news', { newsId: 57 });
});

it('shows the HTML itself if it cannot be drawn', () => {
  const html = `${'<b>'.repeat(10_000)}слово`;
  expect(draw(html)).toEqual([html]);
  expect(log).toEqual([expect.objectContaining({ level: 'warning', message: '[DOMRenderer]' })]);
});
