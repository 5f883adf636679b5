import { View } from 'react-native';

import type { CardProps } from '#/utils/cardsList';

import { CardItemWrapper } from './CardItemWrapper';
import { useListRows } from './ListRows';
import { styleBuilder } from './styles';

/** Opens below a card that stands for several merged records, and shows each of them as a card of its own. */
export function DefaultMergedCardDetails({ context }: CardProps<object>) {
  const { cardComponent, expandComponent, main, onClick } = useListRows();
  return (
    <View style={styleBuilder.use().area_merged}>
      {context?.merged?.map((item, index) => (
        <CardItemWrapper
          key={item.key}
          dataIndex={item.dataIndex}
          index={index}
          data={item.data}
          props={{ ...item.props, context: { renderItem: item, expanded: false } }}
          component={cardComponent}
          expandComponent={expandComponent}
          clickable
          main={main}
          onClick={onClick}
        />
      ))}
    </View>
  );
}
