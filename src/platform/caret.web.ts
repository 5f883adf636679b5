import type { TextInput, TextInputChangeEvent } from 'react-native';

/** Fields of some types, such as those for addresses of letters, don't tell it. */
export const caretAfter = ({ target }: TextInputChangeEvent): number | undefined =>
  (target as unknown as HTMLInputElement).selectionEnd ?? undefined;

export const putCaret = (field: TextInput, place: number) =>
  (field as unknown as HTMLInputElement).setSelectionRange(place, place);
