import DateTimePicker, {
  type DateTimePickerChangeEvent,
} from '@react-native-community/datetimepicker';
import { useLayoutEffect, useRef, useState } from 'react';

import { buildDateEvent, type NativeDatePickerProps } from './nativeDatePickerTypes';
import { os } from './os';

/** The phone's own date picker: a field on iOS; on Android a dialog, which is open while this component is mounted. */
export function NativeDatePicker(props: NativeDatePickerProps) {
  const { onChange: _onChange, ...picker } = props;
  const latest = useRef<NativeDatePickerProps>(undefined);
  useLayoutEffect(() => {
    latest.current = props;
    return () => {
      // Android also reports a dismissal when the dialog's screen is unmounted, though nobody has closed the dialog.
      latest.current = undefined;
    };
  });

  // These functions must stay the same, because the dialog goes back to its first date whenever it gets new ones.
  const [handlers] = useState(() => ({
    onValueChange(event: DateTimePickerChangeEvent, date: Date) {
      latest.current?.onChange({ ...event, type: 'set' }, date);
    },
    onDismiss() {
      // On iOS, this only says that the field's calendar was closed. Answering with `value` could undo a pick there,
      // because the picked date may not have come back as `value` yet.
      if (latest.current && os() === 'android') {
        const { value, onChange } = latest.current;
        onChange(buildDateEvent('dismissed', value), value);
      }
    },
  }));
  return <DateTimePicker {...picker} {...handlers} mode="date" display="default" locale="ru" />;
}
