import { useEffect, useState } from 'react';
import { Pressable } from 'react-native';

import { ButtonSearchIcon } from '#/components/icons/ButtonIcons';
import { Text } from '#/components/text/Text/Text';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { forgetSearch, searchModalHandler } from '#/state/search';
import { useEver } from '#/utils/useEver';

import { fieldStyleBuilder } from './fieldStyles';
import { SearchWindow } from './SearchWindow';

const options = {
  selectors: { isOpen: searchModalHandler.isOpen },
  dispatch: { forget: forgetSearch },
  modals: { search: searchModalHandler },
} satisfies ConnectOptions;

const SEARCH_ICON = ButtonSearchIcon(0, 0);

function Search({ isOpen, open_search, close_search, forget }: BoundProps<typeof options>) {
  const styles = fieldStyleBuilder.use();
  const [text, setText] = useState('');
  const hasWindow = useEver(isOpen === true);
  useEffect(
    () => () => {
      // The app removes this screen to ask for the PIN, and the text with it. The window would cover home afterwards, with
      // an empty field above the old results.
      close_search();
      forget();
    },
    [close_search, forget],
  );
  return (
    <>
      {/* Only looks like a field. A real one would get the focus back from the closing window, and open it again. */}
      <Pressable
        style={({ pressed }) => [styles.field, pressed && styles.field__pressed]}
        onPress={() => open_search()}
        hitSlop={5}
        accessibilityRole="button"
        accessibilityLabel="Поиск"
      >
        {SEARCH_ICON}
        <Text style={styles.text} numberOfLines={1}>
          Поиск
        </Text>
      </Pressable>
      {hasWindow && <SearchWindow text={text} onChange={setText} />}
    </>
  );
}

/** The field in the home screen's header that opens the search of the whole app. */
export const GlobalSearch = connectFunctionalComponent(Search, options);
