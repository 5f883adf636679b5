import { parseDocument } from 'htmlparser2';
import { useMemo, type ReactElement } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { log } from '../../log';
import { Text } from '../Text/Text';

import { drawColumn } from './drawNodes';
import { styleBuilder } from './styles';

export type HtmlMarkupProps = {
  html: string;
  textStyle?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<TextStyle>;
  /** The element around a fragment that doesn't begin with one. */
  wrapElement?: string;
  noWrap?: boolean;
  /** Of every word, bold ones and headings too: for a background that does not follow the theme. */
  color?: string;
};

/** Shows a text that the server writes in HTML as native text. */
export function HtmlMarkup({
  html,
  textStyle,
  linkStyle,
  wrapElement,
  noWrap,
  color,
}: HtmlMarkupProps) {
  const styles = styleBuilder.use();
  const drawn = useMemo(
    () => renderHtml({ html, textStyle, linkStyle, wrapElement, noWrap, color }, styles),
    [html, textStyle, linkStyle, wrapElement, noWrap, color, styles],
  );
  return <View>{drawn}</View>;
}

function renderHtml(properties: HtmlMarkupProps, styles: typeof styleBuilder.light): ReactElement {
  const { html, textStyle, wrapElement = 'p', noWrap } = properties;
  try {
    const isWhole = noWrap || html.trim().startsWith('<');
    const markup = isWhole ? html : `<${wrapElement}>${html}</${wrapElement}>`;
    const { children } = parseDocument(markup, { lowerCaseTags: false });
    if (children.length > 0) {
      return drawColumn(children, { ...properties, styles });
    }
  } catch (error) {
    log.warning('[DOMRenderer]', error);
  }
  return <Text style={[styles.text, textStyle]}>{html}</Text>;
}
