import { useMemo, useRef, useState, type ComponentType } from 'react';
import { Pressable, View, type LayoutChangeEvent } from 'react-native';

import { ContentBoundary } from '#/components/blocks/Loaded/ContentBoundary';
import { CardPlaceContext } from '#/components/widgets/BaseCardItem/useCardTexts';
import type { CardProps } from '#/utils/cardsList';
import { useEver } from '#/utils/useEver';

import { ExpandArea } from './ExpandArea';
import { RowCheckbox } from './RowCheckbox';
import { styleBuilder } from './styles';
import type { CardsListCardProps, CardsListExpandProps, SelectionType } from './types';
import type { RowHandlers } from './useRowHandlers';

export type CardItemWrapperProps<Row, Props = Row> = Partial<RowHandlers<Row, Props>> & {
  /** Position of the row in the list's `data`. */
  dataIndex: number;
  /** Position of the card among those shown, after search, sorting and merging. */
  index: number;
  data: Row;
  name?: string;
  props: CardProps<Row, Props>;
  component: ComponentType<CardsListCardProps<Row, Props>>;
  controlsComponent?: ComponentType<CardProps<Row, Props>>;
  expandComponent?: ComponentType<CardsListExpandProps<Row, Props>>;
  clickable?: boolean;
  selectable?: boolean;
  expanded?: boolean;
  expandedShadow?: boolean;
  selected?: boolean;
  /** True if only some of the rows merged into this card are selected. */
  isPartlySelected?: boolean;
  selectionType?: SelectionType;
  main?: boolean;
};

/** One row of a list: its card, the checkbox beside it, and the details that open below it. */
export function CardItemWrapper<Row, Props = Row>({
  dataIndex,
  index,
  data,
  name,
  props,
  component: Card,
  controlsComponent: Controls,
  expandComponent: Details,
  clickable = false,
  selectable = true,
  expanded = false,
  expandedShadow,
  selected = false,
  isPartlySelected = false,
  selectionType = 'none',
  main,
  onClick,
  onSelect,
  onRowLayout,
}: CardItemWrapperProps<Row, Props>) {
  const styles = styleBuilder.use();
  const isOpen = expanded && Details !== undefined;
  const [cameOpen] = useState(isOpen);
  const hasOpened = useEver(isOpen);
  const isSelectable = selectionType !== 'none';
  const card = useMemo(
    () => (
      <CardPlaceContext value={{ isOpen, hasCheckbox: isSelectable }}>
        <Card {...props} expanded={expanded} selected={selected} selectionType={selectionType} />
      </CardPlaceContext>
    ),
    [Card, expanded, isOpen, isSelectable, props, selected, selectionType],
  );
  const controls = useMemo(() => Controls && <Controls {...props} />, [Controls, props]);
  const frame = [styles.card, isOpen && (main ? styles.card__main : styles.card__joined)];
  const row = useRef<View>(null);
  const layOut =
    onRowLayout && ((event: LayoutChangeEvent) => onRowLayout(dataIndex, index, event));

  const pressable = (
    <Pressable
      style={({ pressed }) => [
        !controls && frame,
        pressed && clickable && (controls ? styles.card_content__pressed : styles.card__pressed),
      ]}
      onPress={clickable ? () => onClick?.(dataIndex, data, props) : undefined}
      onLayout={layOut}
      accessible={clickable}
      tabIndex={clickable ? 0 : -1}
      accessibilityRole={clickable ? 'button' : undefined}
      aria-expanded={Details && expanded}
    >
      {card}
    </Pressable>
  );

  return (
    <View ref={row} style={styles.row}>
      <View style={styles.row_card}>
        {isSelectable && (
          <RowCheckbox
            name={name}
            selectable={selectable}
            selected={selected}
            isPartlySelected={isPartlySelected}
            onSelect={(isChecked) => onSelect?.(isChecked, dataIndex, data, props)}
          />
        )}
        {controls ? (
          <View style={frame}>
            {pressable}
            {controls}
          </View>
        ) : (
          pressable
        )}
      </View>
      {hasOpened && (
        <View style={isSelectable && styles.row_besideCheckbox}>
          <ExpandArea
            isOpen={isOpen}
            cameOpen={cameOpen}
            isJoined={!main}
            hasShadow={expandedShadow}
            row={row}
          >
            {isOpen && (
              <ContentBoundary>
                <Details {...props} expanded />
              </ContentBoundary>
            )}
          </ExpandArea>
        </View>
      )}
    </View>
  );
}
