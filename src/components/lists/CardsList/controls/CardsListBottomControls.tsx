import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { HAS_NATIVE_DRIVER } from '#/platform/nativeDriver';
import type { CardsListField, CardsListSort } from '#/utils/cardsList';

import type { Filter } from './filterEntries';
import { FilterModal } from './FilterModal';
import { nameDirection, SortModal, sortPhraseOf } from './SortModal';
import { styleBuilder } from './styles';

export type CardsListBottomControlsProps = {
  fields: readonly CardsListField[];
  sort: CardsListSort;
  filter: Filter;
  /** Slides the buttons out of the way. */
  hide: boolean;
  enableSort?: boolean;
  enableFilter?: boolean;
  onSortChange: (sort: CardsListSort) => void;
  onFilterChange: (filter: Filter) => void;
};

const HIDDEN_OFFSET = 65;

export const getSortButtonTitle = ({ field = { name: '' }, direction }: CardsListSort) =>
  `${sortPhraseOf(field)}  ${direction === 'desc' ? '▼' : '▲'}`;

/** Screen readers would call the sign of the direction a black triangle. */
const getSortButtonName = ({ field = { name: '' }, direction }: CardsListSort) =>
  `Сортировка: ${sortPhraseOf(field)}, ${nameDirection(direction).toLowerCase()}`;

function useSlide(isHidden: boolean) {
  const [offset] = useState(() => new Animated.Value(isHidden ? HIDDEN_OFFSET : 0));
  useEffect(() => {
    const move = Animated.timing(offset, {
      toValue: isHidden ? HIDDEN_OFFSET : 0,
      duration: 250,
      easing: Easing.linear,
      useNativeDriver: HAS_NATIVE_DRIVER,
    });
    move.start();
    return () => move.stop();
  }, [isHidden, offset]);
  return { transform: [{ translateY: offset }] };
}

/** The sort and filter buttons that float over a list, and the windows that they open. */
export function CardsListBottomControls({
  fields,
  sort,
  filter,
  hide,
  enableSort,
  enableFilter,
  onSortChange,
  onFilterChange,
}: CardsListBottomControlsProps) {
  const styles = styleBuilder.use();
  const slide = useSlide(hide);
  const [opened, open] = useState<'sort' | 'filter'>();
  const close = () => open(undefined);
  const sortable = enableSort ? fields.filter((field) => field.sort) : [];
  const filterable = enableFilter ? fields.filter((field) => field.filterType) : [];
  const hasSort = sortable.length > 0;
  const hasFilter = filterable.length > 0;

  if (!hasSort && !hasFilter) {
    return null;
  }
  return (
    <>
      <Animated.View style={[styles.buttons, slide]}>
        {hasSort && (
          <Button
            size="small"
            text={getSortButtonTitle(sort)}
            accessibilityLabel={getSortButtonName(sort)}
            style={[styles.button, hasFilter && styles.button__sort]}
            onClick={() => open('sort')}
          />
        )}
        {hasFilter && (
          <Button
            size="small"
            text="Фильтр"
            style={[styles.button, hasSort && styles.button__filter]}
            onClick={() => open('filter')}
          />
        )}
      </Animated.View>
      {hasSort && (
        <SortModal
          show={opened === 'sort'}
          fields={sortable}
          sort={sort}
          onClose={close}
          onChange={onSortChange}
        />
      )}
      {hasFilter && (
        <FilterModal
          show={opened === 'filter'}
          fields={filterable}
          filter={filter}
          onClose={close}
          onChange={onFilterChange}
        />
      )}
    </>
  );
}
