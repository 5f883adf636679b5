import type { TextInput, TextInputChangeEvent } from 'react-native';

/** Where the caret stands in a field after an edit. Phones tell it, though the types don't. */
export const caretAfter = ({ nativeEvent }: TextInputChangeEvent): number | undefined =>
  (nativeEvent as { selection?: { end: number } }).selection?.end;

export const putCaret = (field: TextInput, place: number) => field.setSelection(place, place);
