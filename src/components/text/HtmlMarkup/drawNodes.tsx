import { ElementType, type parseDocument } from 'htmlparser2';
import { cloneElement, type ReactElement, type ReactNode } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { Link } from '../Link/Link';
import { OrderedList, UnorderedList } from '../Lists/Lists';
import { keepAmounts } from '../Text/amounts';
import { Text } from '../Text/Text';

import { HtmlImage } from './HtmlImage';
import { LinkedBlock } from './LinkedBlock';
import { block, joinTexts, type Piece } from './pieces';
import type { styleBuilder } from './styles';

type HtmlNode = ReturnType<typeof parseDocument>['children'][number];
type HtmlElement = Extract<HtmlNode, { attribs: unknown }>;
type HtmlText = Extract<HtmlNode, { type: ElementType.ElementType.Text }>;

/** How texts are drawn. Each element hands this record down to its children, with its own changes. */
export type HtmlRenderContext = {
  styles: typeof styleBuilder.light;
  textStyle?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<TextStyle>;
  color?: string;
  text_bold?: boolean;
  text_type?: 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6';
  /** Neighbouring texts form one paragraph; otherwise each text has a line of its own. */
  isRunning?: boolean;
};

/** Adds children to an element one by one, as JSX does. React would ask for keys if they came as a list. */
const fill = (element: ReactElement, children: readonly ReactNode[]) =>
  cloneElement(element, undefined, ...children);

/** Draws nodes below each other, with every text on a line of its own. */
function drawColumn(nodes: HtmlNode[], context: HtmlRenderContext): ReactElement {
  const emptyLine = <Text style={getTextStyle(context)}> </Text>;
  const pieces = joinTexts(drawNodes(nodes, { ...context, isRunning: false }), (texts) => {
    const visible = texts.filter(({ kind }) => kind !== 'blank');
    const lines = visible
      // Every text ends its line anyway, so the first `<br>` after it adds nothing. Any further one adds an empty line.
      .filter(({ kind }, index) => kind !== 'break' || visible[index - 1]?.kind !== 'text')
      .map(({ kind, drawn }) => (kind === 'break' ? emptyLine : drawn));
    return block(fill(<View />, lines));
  });
  return drawPieces(pieces, context);
}

/** Draws neighbouring texts as one paragraph. A block between them, such as a picture, begins a new one. */
export function drawRunning(nodes: HtmlNode[], context: HtmlRenderContext): ReactElement {
  const pieces = joinTexts(drawNodes(nodes, { ...context, isRunning: true }), (texts) => {
    // A `<br>` at the end of a paragraph adds no empty line.
    const runs = texts.at(-1)?.kind === 'break' ? texts.slice(0, -1) : texts;
    const drawn = runs.map((run) => run.drawn);
    return block(fill(<Text style={getTextStyle(context)} />, drawn.length > 0 ? drawn : [' ']));
  });
  return drawPieces(pieces, context);
}

function drawPieces(pieces: Piece[], { styles }: HtmlRenderContext) {
  const [first, ...others] = pieces.map(({ drawn }) => drawn);
  return first && others.length === 0
    ? first
    : fill(<View style={styles.document} />, [first, ...others]);
}

const drawNodes = (nodes: HtmlNode[], context: HtmlRenderContext) =>
  nodes.flatMap((node) => drawNode(node, context));

function drawNode(node: HtmlNode, context: HtmlRenderContext): Piece[] {
  if (node.type === ElementType.Text) {
    return drawText(node, context);
  }
  // Comments, scripts and styles in the HTML are not meant to be seen.
  return node.type === ElementType.Tag ? drawElement(node, context) : [];
}

function drawElement(element: HtmlElement, context: HtmlRenderContext): Piece[] {
  const { name, attribs, children } = element;
  switch (name) {
    case 'h1':
    case 'h2':
    case 'h3':
    case 'h4':
    case 'h5':
    case 'h6':
      return [block(drawRunning(children, { ...context, text_type: name }))];
    case 'div':
      return [block(drawColumn(children, context))];
    case 'p':
    case 'li':
      return [block(drawRunning(children, context))];
    case 'br':
      return [{ kind: 'break', drawn: <Text>{'\n'}</Text> }];
    case 'b':
    case 'strong':
      return drawNodes(children, { ...context, text_bold: true });
    case 'a':
      return drawLink(element, context);
    case 'ul':
    case 'ol': {
      const List = name === 'ol' ? OrderedList : UnorderedList;
      const list = fill(<List />, drawItems(children, context));
      return [block(<View style={context.styles.list}>{list}</View>)];
    }
    case 'img':
      // The key keeps a new picture from taking over the measured shape of the one that it replaces.
      return [block(<HtmlImage key={attribs.src ?? ''} {...attribs} />)];
    default:
      return drawNodes(children, context);
  }
}

function drawItems(nodes: HtmlNode[], context: HtmlRenderContext) {
  const items = nodes.filter((node) => node.type === ElementType.Tag && node.name === 'li');
  return drawNodes(items, context).map(({ drawn }) => drawn);
}

function drawLink({ attribs: { href }, children }: HtmlElement, context: HtmlRenderContext) {
  const { styles, textStyle, linkStyle } = context;
  const style = [styles.text, textStyle, styles.linkText, linkStyle];
  return joinTexts(drawNodes(children, { ...context, isRunning: true }), (texts) => ({
    kind: 'text',
    drawn: fill(
      <Link inline href={href} textStyle={style} />,
      texts.map(({ drawn }) => drawn),
    ),
  })).map((piece) =>
    piece.kind === 'block' && href
      ? block(<LinkedBlock href={href}>{piece.drawn}</LinkedBlock>)
      : piece,
  );
}

const LINE_ENDS = /^(br|div|h[1-6]|img|li|ol|p|ul)$/;

const endsLine = (node: HtmlNode) => node.type === ElementType.Tag && LINE_ENDS.test(node.name);

function drawText({ data, prev, next }: HtmlText, context: HtmlRenderContext): Piece[] {
  // Within a paragraph, a line break in the HTML source stands for a space between two words.
  const gapTo = (neighbour: HtmlNode | null) =>
    context.isRunning && neighbour && !endsLine(neighbour) ? ' ' : '';
  const text = data.replace(/^[\r\n]+/, gapTo(prev)).replace(/[\r\n]+$/, gapTo(next));
  const kind = /[^ \t\r\n]/.test(text) ? 'text' : 'blank';
  return text
    ? [{ kind, drawn: <Text style={getTextStyle(context)}>{keepAmounts(text)}</Text> }]
    : [];
}

const getTextStyle = (context: HtmlRenderContext): StyleProp<TextStyle> => {
  const { styles, textStyle, text_bold, text_type, color } = context;
  return [
    styles.text,
    textStyle,
    text_bold && styles.text_bold,
    text_type && styles[`text_type__${text_type}`],
    color ? { color } : undefined,
  ];
};
