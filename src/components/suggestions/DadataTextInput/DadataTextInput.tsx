import { useReducer, useState, type ReactNode } from 'react';
import { Keyboard } from 'react-native';

import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { TextInput, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import { NativeWindow } from '#/components/windows/NativeWindow/NativeWindow';

import type { DadataSuggestion, DadataType } from './fetchSuggestions';
import { SearchWindow } from './SearchWindow';
import { SuggestionList } from './SuggestionList';
import { useSuggestions } from './useSuggestions';

export { DadataType, type DadataSuggestion } from './fetchSuggestions';

/** Whatever isn't named here goes to the input of the search window. */
export type DadataTextInputProps = Omit<TextInputProps, 'value'> & {
  dadataType: DadataType;
  /** Also what is searched for. */
  value?: string | number | null;
  /** Key of the suggestion service, in place of the app's own. */
  token?: string;
  /** What a choice writes into the field; the suggestion's `value` unless given. */
  formatSelected?(suggestion: DadataSuggestion): unknown;
  onSuggestionSelect?(suggestion: DadataSuggestion): void;
  renderItem?(suggestion: DadataSuggestion): ReactNode;
};

/** Looks like any other field, but is filled in by a search in a window of its own. */
export function DadataTextInput({
  dadataType,
  value,
  onChange,
  label,
  token,
  formatSelected,
  onSuggestionSelect,
  renderItem,
  disabled,
  error,
  touched,
  placeholder,
  onBlur,
  ...input
}: DadataTextInputProps) {
  const [isOpen, setOpen] = useState(false);
  const [opening, countOpening] = useReducer((count: number) => count + 1, 0);
  const search = useSuggestions(isOpen, {
    type: dadataType,
    text: String(value ?? ''),
    key: token,
  });

  function open() {
    // A field that kept the focus would get it back from the closing window, and open it again.
    Keyboard.dismiss();
    setOpen(true);
    countOpening();
  }

  function close() {
    setOpen(false);
    // The input goes with its window, and not every phone tells then that it was left.
    onBlur?.();
  }

  function choose(suggestion: DadataSuggestion) {
    onChange?.(formatSelected ? formatSelected(suggestion) : suggestion.value);
    onSuggestionSelect?.(suggestion);
    close();
  }

  return (
    <>
      <TextInput
        label={label}
        value={value}
        placeholder={placeholder}
        error={error}
        touched={touched}
        disabled={disabled}
        // A touch or a key begins with it. In a browser a disabled field can get it, too.
        onFocus={disabled ? undefined : open}
        showSoftInputOnFocus={false}
      />
      <NativeWindow isOpen={isOpen} animation="slide" onRequestClose={close}>
        <SearchWindow
          // The input takes the focus only when it is new.
          key={opening}
          title={label}
          input={{ ...input, value, onChange }}
          onClose={close}
        >
          <SuggestionList search={search} renderItem={renderItem} onChoose={choose} />
        </SearchWindow>
      </NativeWindow>
    </>
  );
}

export const DadataTextInputField = connectToField(DadataTextInput);
