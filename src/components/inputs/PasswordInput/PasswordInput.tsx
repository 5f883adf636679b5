import { useState } from 'react';
import { Pressable } from 'react-native';

import { KEEP_FOCUS } from '#/platform/keepFocus';
import { COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

import { connectToField } from '../connectToField/connectToField';
import { TextInput, type TextInputProps } from '../TextInput/TextInput';

import { PasswordEyeIcon, PasswordLockIcon } from './icons';

export { PasswordEyeIcon, PasswordLockIcon };

export type PasswordInputProps = Omit<TextInputProps, 'left' | 'right' | 'secureTextEntry'> & {
  /** True where the investor chooses a new password: the phone may suggest one, and doesn't fill in the old one. */
  isNew?: boolean;
};

/** A text field that hides what is typed until its eye is pressed. */
export function PasswordInput({ isNew = false, ...props }: PasswordInputProps) {
  const [shown, setShown] = useState(false);
  return (
    <TextInput
      // Without these properties, phones would capitalise, correct and remember a password while it is shown.
      autoCapitalize="none"
      autoCorrect={false}
      {...props}
      autoComplete={isNew ? 'new-password' : 'current-password'}
      textContentType={isNew ? 'newPassword' : 'password'}
      secureTextEntry={!shown}
      left={<PasswordLockIcon />}
      right={
        <Pressable
          {...KEEP_FOCUS}
          onPress={() => setShown((now) => !now)}
          hitSlop={12}
          accessibilityRole="button"
          accessibilityLabel={shown ? 'Скрыть пароль' : 'Показать пароль'}
        >
          <PasswordEyeIcon color={shown ? COLOR_PRIMARY : COLOR_GREY_LIGHT} />
        </Pressable>
      }
    />
  );
}

export const PasswordInputField = connectToField(PasswordInput);
