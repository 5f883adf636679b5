import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { TextInput, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { useFirstKeyboard } from '#/components/windows/NativeWindow/useFirstKeyboard';
import { useSpokenName } from '#/components/windows/NativeWindow/useSpokenName';
import { KeyboardAvoidingView } from '#/platform/keyboard';
import { os } from '#/platform/os';

import { styleBuilder } from './styles';

type Props = {
  title?: string;
  input: TextInputProps;
  onClose: () => void;
  /** The list of suggestions. */
  children: ReactNode;
};

/** Additional space above the header on iOS, in points. */
const IOS_HEADER_DROP = 30;

export function SearchWindow({ title, input, onClose, children }: Props) {
  const styles = styleBuilder.use();
  const { top } = useSafeAreaInsets();
  useFirstKeyboard();
  useSpokenName(title);

  return (
    <KeyboardAvoidingView style={styles.window} behavior="padding">
      <View style={{ paddingTop: top + (os() === 'ios' ? IOS_HEADER_DROP : 0) }}>
        <PageHeader title={title} allowBackNavigation onBackClick={onClose} />
      </View>
      <View style={styles.query}>
        <TextInput
          accessibilityLabel="Поиск"
          {...input}
          placeholder="Начните вводить для поиска"
          autoFocus
          returnKeyType="done"
          onSubmitEditing={onClose}
          clearButtonMode="always"
        />
      </View>
      {children}
    </KeyboardAvoidingView>
  );
}
