import { useState } from 'react';
import { Pressable } from 'react-native';

import { PencilIcon } from '#/components/icons/Icons';
import { COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

import { connectToField } from '../connectToField/connectToField';
import { TextInput, type TextInputProps } from '../TextInput/TextInput';

export type LockableTextInputProps = Omit<TextInputProps, 'disabled' | 'right' | 'onPressed'> & {
  /** If given, the owner must change it when `onLockChanged` asks. Otherwise the input locks itself, also at first. */
  locked?: boolean;
  onLockChanged?: (locked: boolean) => void;
};

/** A text input that can only be edited after a press on its pencil or its locked box. */
export function LockableTextInput({ locked, onLockChanged, ...props }: LockableTextInputProps) {
  const [ownLock, setOwnLock] = useState(true);
  const isControlled = typeof locked === 'boolean';
  const isLocked = isControlled ? locked : ownLock;
  const toggle = () => (isControlled ? onLockChanged?.(!locked) : setOwnLock(!ownLock));

  return (
    <TextInput
      {...props}
      disabled={isLocked}
      onPressed={(disabled) => disabled && toggle()}
      right={
        <Pressable
          onPress={toggle}
          hitSlop={14}
          accessibilityRole="button"
          accessibilityLabel={isLocked ? 'Изменить' : 'Закончить изменение'}
        >
          <PencilIcon color={isLocked ? COLOR_PRIMARY : COLOR_GREY_LIGHT} />
        </Pressable>
      }
    />
  );
}

export const LockableTextInputField = connectToField(LockableTextInput);
