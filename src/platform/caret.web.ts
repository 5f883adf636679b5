import type { TextInput, TextInputChangeEvent } from 'react-native';

/** The caret's position in a field after an edit. Browsers don't tell it for some types of input, such as "email". */
export const caretAfter = ({ target }: TextInputChangeEvent): number | undefined =>
  (target as unknown as HTMLInputElement).selectionEnd ?? undefined;

export const putCaret = (field: TextInput, place: number) =>
  (field as unknown as HTMLInputElement).setSelectionRange(place, place);
