import { Pressable } from 'react-native';

import { ButtonSearchIcon } from '#/components/icons/ButtonIcons';
import { TextInput, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import { Text } from '#/components/text/Text/Text';
import { os } from '#/platform/os';

import { styleBuilder } from './styles';

const SEARCH_ICON = ButtonSearchIcon(0, 0);

type SearchFieldProps = Omit<TextInputProps, 'value' | 'onChange'> & {
  value?: string;
  onChange: (text: string) => void;
};

export function SearchField({ value = '', onChange, ...input }: SearchFieldProps) {
  return (
    <TextInput
      clearButtonMode="while-editing"
      {...input}
      value={value}
      onChange={(text) => onChange(text as string)}
      placeholder="Поиск"
      accessibilityLabel="Поиск"
      left={SEARCH_ICON}
      right={
        os() === 'android' && value !== '' ? <ClearButton onClick={() => onChange('')} /> : null
      }
      autoCorrect={false}
      returnKeyType="search"
    />
  );
}

/** Clears the search on Android. On iOS the input draws such a button itself (`clearButtonMode`). */
function ClearButton({ onClick }: { onClick: () => void }) {
  const styles = styleBuilder.use();
  return (
    <Pressable
      style={styles.clear}
      onPress={onClick}
      hitSlop={14}
      accessibilityRole="button"
      accessibilityLabel="Очистить"
    >
      <Text style={styles.clear_sign} allowFontScaling={false}>
        ×
      </Text>
    </Pressable>
  );
}
