import { Picker } from '@react-native-picker/picker';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';

import type { NativePickerProps } from './nativePickerTypes';

/**
 * The phone's own list of choices: a wheel on iOS; on Android the current choice, with an arrow that opens the list.
 */
export function NativePicker({ items, itemStyle, onChoose, ...props }: NativePickerProps) {
  // The choices are memoised, because iOS refills the wheel whenever it gets new ones, even while it turns.
  const choices = useMemo(() => {
    const style = StyleSheet.flatten(itemStyle);
    return items.map(({ key, ...item }) => <Picker.Item {...item} key={key} style={style} />);
  }, [items, itemStyle]);
  return (
    <Picker {...props} itemStyle={itemStyle} onValueChange={(_, index) => onChoose(index)}>
      {choices}
    </Picker>
  );
}
