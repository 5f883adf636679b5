import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Button } from '#/components/buttons/Button/Button';
import { SearchField } from '#/components/lists/CardsList/SearchField';
import { NativeWindow } from '#/components/windows/NativeWindow/NativeWindow';
import { useFirstKeyboard } from '#/components/windows/NativeWindow/useFirstKeyboard';
import { KeyboardAvoidingView } from '#/platform/keyboard';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { forgetSearch, searchFor, searchModalHandler } from '#/state/search';

import { SearchResults } from './SearchResults';
import { windowStyleBuilder } from './windowStyles';

const options = {
  selectors: { isOpen: searchModalHandler.isOpen },
  dispatch: { close: searchModalHandler.close, searchFor, forgetSearch },
} satisfies ConnectOptions;

type Props = {
  /** What stands in the field. It stays there when the window closes. */
  text: string;
  onChange: (text: string) => void;
};

function Window({ text, onChange, ...search }: Props & BoundProps<typeof options>) {
  // Becomes false when the window closes, so that the hint for beginners can come back.
  const [hasTyped, setTyped] = useState(false);

  function cancel() {
    search.close();
    setTyped(false);
  }

  function change(next: string) {
    onChange(next);
    setTyped(next !== '');
    const searched = next.trim();
    if (searched.length > 1) {
      search.searchFor(searched);
    } else if (next === '') {
      search.forgetSearch();
    }
  }

  return (
    <NativeWindow
      isOpen={search.isOpen === true}
      name="Поиск"
      animation="fade"
      onRequestClose={cancel}
    >
      <Panel text={text} hasTyped={hasTyped} onChange={change} onCancel={cancel} />
    </NativeWindow>
  );
}

type PanelProps = Props & { hasTyped: boolean; onCancel: () => void };

/** A component of its own, because the keyboard has to come when the window's content appears. */
function Panel({ text, hasTyped, onChange, onCancel }: PanelProps) {
  const styles = windowStyleBuilder.use();
  const { top } = useSafeAreaInsets();
  useFirstKeyboard();
  return (
    <KeyboardAvoidingView style={styles.window} behavior="padding">
      <View style={[styles.query, { paddingTop: top + 8 }]}>
        <View style={styles.query_field}>
          <SearchField value={text} onChange={onChange} autoFocus clearButtonMode="always" />
        </View>
        <Button type="link" size="small" text="Отмена" onClick={onCancel} />
      </View>
      <SearchResults hasTyped={hasTyped} onLeave={onCancel} onRetry={() => onChange(text)} />
    </KeyboardAvoidingView>
  );
}

/** The window in which the investor searches the app while typing. */
export const SearchWindow = connectFunctionalComponent(Window, options);
