import DateTimePicker, {
  type DateTimePickerChangeEvent,
} from '@react-native-community/datetimepicker';
import { useLayoutEffect, useRef, useState } from 'react';

import { buildDateEvent, type NativeDatePickerProps } from './nativeDatePickerTypes';
import { os } from './os';

/** The phone's own choice of a date: a field on iOS; on Android a dialog, which is up as long as this is drawn. */
export function NativeDatePicker(props: NativeDatePickerProps) {
  const { onChange: _onChange, ...picker } = props;
  const latest = useRef<NativeDatePickerProps>(undefined);
  useLayoutEffect(() => {
    latest.current = props;
    return () => {
      // A dialog that is taken down with its screen reports that, too: nobody has closed it.
      latest.current = undefined;
    };
  });

  // The same ones for ever: the dialog goes back to its first date whenever it gets others.
  const [handlers] = useState(() => ({
    onValueChange(event: DateTimePickerChangeEvent, date: Date) {
      latest.current?.onChange({ ...event, type: 'set' }, date);
    },
    onDismiss() {
      // On iOS the calendar of the field was closed, perhaps before the date picked in it has come back as the value.
      if (latest.current && os() === 'android') {
        const { value, onChange } = latest.current;
        onChange(buildDateEvent('dismissed', value), value);
      }
    },
  }));
  return <DateTimePicker {...picker} {...handlers} mode="date" display="default" locale="ru" />;
}
