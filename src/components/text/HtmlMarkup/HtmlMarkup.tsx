import { parseDocument } from 'htmlparser2';
import { useMemo } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { log } from '#/log';

import { Text } from '../Text/Text';

import { drawRunning } from './drawNodes';
import { styleBuilder } from './styles';

export type HtmlMarkupProps = {
  html: string;
  textStyle?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<TextStyle>;
  /** The name of the element that is put around `html` if it doesn't begin with an element itself. */
  wrapElement?: string;
  /** Puts no element around `html`. */
  noWrap?: boolean;
  /** The colour of all words, including bold ones and headings, for a background that doesn't follow the theme. */
  color?: string;
};

type Fragment = Pick<HtmlMarkupProps, 'html' | 'wrapElement' | 'noWrap'>;

function parse({ html, wrapElement = 'p', noWrap }: Fragment) {
  const isWhole = noWrap || html.trim().startsWith('<');
  const markup = isWhole ? html : `<${wrapElement}>${html}</${wrapElement}>`;
  return parseDocument(markup, { lowerCaseTags: false }).children;
}

/** Shows a text that the platform writes in HTML as native text. */
export function HtmlMarkup(properties: HtmlMarkupProps) {
  const { html, wrapElement, noWrap, textStyle } = properties;
  const styles = styleBuilder.use();
  const nodes = useMemo(
    () => attempt(() => parse({ html, wrapElement, noWrap })) ?? [],
    [html, wrapElement, noWrap],
  );
  const drawn =
    nodes.length > 0 ? attempt(() => drawRunning(nodes, { ...properties, styles })) : undefined;
  return <View>{drawn ?? <Text style={[styles.text, textStyle]}>{html}</Text>}</View>;
}

/** Logs an error instead of throwing it: a text that can't be parsed or drawn is shown as it came. */
function attempt<Result>(work: () => Result): Result | undefined {
  try {
    return work();
  } catch (error) {
    log.warning('[DOMRenderer]', error);
    return undefined;
  }
}
