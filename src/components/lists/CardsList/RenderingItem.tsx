import { memo, useMemo } from 'react';

import { ContentBoundary } from '#/components/blocks/Loaded/ContentBoundary';
import { buildItemContext, type CardsListItem } from '#/utils/cardsList';

import { CardItemWrapper } from './CardItemWrapper';
import { DefaultMergedCardDetails } from './DefaultMergedCardDetails';
import { GroupItem } from './GroupItem';
import { useListRows } from './ListRows';
import { hasMergedRows, readTick } from './useRowHandlers';

type RenderingItemProps = {
  item: CardsListItem<object, object>;
  /** Position of the card among those shown. */
  index: number;
};

/** One row, with the group's title above it if it is the first of its group. It is only redrawn when it changes. */
export const RenderingItem = memo(function RenderingItem({ item, index }: RenderingItemProps) {
  const { opensMerged, isClickable, ...list } = useListRows();
  const props = useMemo(() => ({ ...item.props, context: buildItemContext(item) }), [item]);
  const details = opensMerged && hasMergedRows(item) ? DefaultMergedCardDetails : undefined;
  const expandComponent = list.expandComponent ?? details;
  return (
    <>
      {item.shouldRenderGroup && item.group && <GroupItem group={item.group} />}
      <ContentBoundary>
        <CardItemWrapper
          dataIndex={item.dataIndex}
          index={index}
          data={item.data}
          name={list.nameRow?.(item.data)}
          props={props}
          component={list.cardComponent}
          controlsComponent={list.controlsComponent}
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
      </ContentBoundary>
    </>
  );
});
