import { memo, useMemo } from 'react';

import { buildItemContext, type CardsListItem } from '#/utils/cardsList';

import { CardItemWrapper } from './CardItemWrapper';
import { DefaultMergedCardDetails } from './DefaultMergedCardDetails';
import { GroupItem } from './GroupItem';
import { useListRows } from './ListRows';
import { hasMergedRows, readTick } from './useRowHandlers';

type RenderingItemProps = {
  item: CardsListItem<object, object>;
  /** The place in the display. */
  index: number;
};

/** One row with the title of its group, drawn anew only when something of it has changed. */
export const RenderingItem = memo(function RenderingItem({ item, index }: RenderingItemProps) {
  const { opensMerged, isClickable, ...list } = useListRows();
  // Not the context that the record holds: another list that shows it may have told it of its own row since.
  const props = useMemo(() => ({ ...item.props, context: buildItemContext(item) }), [item]);
  const details = opensMerged && hasMergedRows(item) ? DefaultMergedCardDetails : undefined;
  const expandComponent = list.expandComponent ?? details;
  return (
    <>
      {item.shouldRenderGroup && item.group && <GroupItem group={item.group} />}
      <CardItemWrapper
        dataIndex={item.dataIndex}
        index={index}
        data={item.data}
        props={props}
        component={list.cardComponent}
        expandComponent={expandComponent}
        clickable={expandComponent !== undefined || isClickable}
        selectable={item.selectable}
        selected={item.selected}
        {...(list.selectionMode === 'multiple' && item.merged && readTick(item.merged))}
        expanded={item.expanded}
        expandedShadow={list.expandedShadow}
        selectionType={list.selectionMode}
        main={list.main}
        onClick={list.onClick}
        onSelect={list.onSelect}
        onRowLayout={list.onRowLayout}
      />
    </>
  );
});
