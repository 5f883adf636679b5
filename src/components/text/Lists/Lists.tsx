import { Children, type ReactNode } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { keepAmountsIn } from '../Text/amounts';
import { useFontScale } from '../Text/fitting';
import { renderStringOrComponent } from '../Text/renderStringOrComponent';
import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type ListProps = {
  /** The items of a list, or the text of a `ListItem`. */
  children?: ReactNode;
  /** Draws the numbers or dots of a list, or the text of a `ListItem`, in white for an always dark background. */
  white?: boolean;
};

export function UnorderedList({ children, white }: ListProps) {
  const styles = styleBuilder.use();
  const markerStyle = [styles.orderedList_item_dotText, white && styles.white];
  return <List markerStyle={markerStyle}>{children}</List>;
}

export function OrderedList({ children, white }: ListProps) {
  const styles = styleBuilder.use();
  const markerStyle = [
    styles.orderedList_item_numberText,
    white && styles.orderedList_item_numberText__white,
  ];
  return (
    <List isNumbered markerStyle={markerStyle}>
      {children}
    </List>
  );
}

type MarkedListProps = {
  children: ReactNode;
  isNumbered?: boolean;
  markerStyle: StyleProp<TextStyle>;
};

function List({ children, isNumbered, markerStyle }: MarkedListProps) {
  const styles = styleBuilder.use();
  // Large letters need the room at the right. Without it, long words would be split.
  const hasRoom = useFontScale() < 1.2;
  const items = Children.map(Children.toArray(children), (item, index) => (
    <View style={[styles.orderedList_item, hasRoom && styles.orderedList_item__withRoom]}>
      {/* Screen readers would call the dot a black circle. */}
      <Text style={markerStyle} aria-hidden={!isNumbered}>
        {isNumbered ? `${index + 1}.` : '●'}
      </Text>
      <View style={styles.orderedList_item_content}>
        {renderStringOrComponent(keepAmountsIn(item), styles.orderedList_item_text)}
      </View>
    </View>
  ));
  return <View style={styles.orderedList}>{items}</View>;
}

export function ListItem({ children, white }: ListProps) {
  const styles = styleBuilder.use();
  return (
    <Text style={[styles.orderedList_item_text, white && styles.white]}>
      {keepAmountsIn(children)}
    </Text>
  );
}
