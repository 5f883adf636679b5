import { View, type LayoutChangeEvent } from 'react-native';

import { CheckboxInputComponent } from '#/components/choices/CheckboxInputComponent/CheckboxInputComponent';

import { FieldFilterBadgeList } from './controls/FieldFilterBadgeList';
import { SearchField } from './SearchField';
import { styleBuilder } from './styles';
import type { CardsListProps } from './types';
import type { ListQuery } from './useListQuery';

type ListHeaderProps = Pick<
  CardsListProps<object>,
  | 'header'
  | 'actions'
  | 'selectionActions'
  | 'fields'
  | 'enableSearch'
  | 'enableFilter'
  | 'selectionMode'
> & {
  query: ListQuery;
  isAllSelected: boolean;
  onAllSelected: (isChecked: boolean) => void;
  onLayout: (event: LayoutChangeEvent) => void;
};

export function ListHeader({
  header,
  actions,
  selectionActions,
  fields,
  enableSearch,
  enableFilter,
  selectionMode,
  query,
  isAllSelected,
  onAllSelected,
  onLayout,
}: ListHeaderProps) {
  const styles = styleBuilder.use();
  return (
    <View onLayout={onLayout}>
      <View style={styles.header_own}>{header}</View>
      {enableSearch && (
        <View style={styles.header_search}>
          <SearchField value={query.search} onChange={query.changeSearch} />
        </View>
      )}
      {enableFilter && fields && query.filter.length > 0 && (
        <FieldFilterBadgeList fields={fields} filter={query.filter} onChange={query.changeFilter} />
      )}
      {actions}
      {selectionMode === 'multiple' && (
        <View style={styles.header_all}>
          <CheckboxInputComponent
            label="Выбрать все"
            noMargin
            value={isAllSelected}
            onChange={onAllSelected}
          />
          {selectionActions}
        </View>
      )}
    </View>
  );
}
