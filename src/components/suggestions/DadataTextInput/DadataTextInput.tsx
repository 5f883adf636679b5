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

/** Properties that aren't named here go to the input in the search window. */
export type DadataTextInputProps = Omit<TextInputProps, 'value'> & {
  dadataType: DadataType;
  /** Text of the field, which is also what the service searches for. */
  value?: string | number | null;
  /** Key of the suggestion service, in place of the app's own. */
  token?: string;
  /** Returns what a chosen suggestion writes into the field. Without this, that is the suggestion's `value`. */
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
    // Takes the focus from the field. Otherwise it would come back when the window closes, and open the window again.
    Keyboard.dismiss();
    setOpen(true);
    countOpening();
  }

  function close() {
    setOpen(false);
    // When the window disappears with its input, not every phone sends a blur event.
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
        // Touches and keyboards both give the field the focus. In a browser even a disabled field can get it.
        onFocus={disabled ? undefined : open}
        showSoftInputOnFocus={false}
      />
      <NativeWindow isOpen={isOpen} name={label} animation="slide" onRequestClose={close}>
        <SearchWindow
          // A new key mounts a new input each time, because `autoFocus` only works then.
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
