import type { TextInput, TextInputChangeEvent } from 'react-native';

/** The caret's position in a field after an edit. Phones send it with the event, though the event's type lacks it. */
export const caretAfter = ({ nativeEvent }: TextInputChangeEvent): number | undefined =>
  (nativeEvent as { selection?: { end: number } }).selection?.end;

export const putCaret = (field: TextInput, place: number) => field.setSelection(place, place);
