import { codegenNativeCommands, TextInput, type HostInstance } from 'react-native';

type Commands = { focus: (field: HostInstance) => void };

const commands = codegenNativeCommands<Commands>({ supportedCommands: ['focus'] });

/**
 * Opens the keyboard again for the field that already has the focus. The field's own `focus` does nothing in that case.
 */
export function callKeyboard() {
  const field = TextInput.State.currentlyFocusedInput() as HostInstance | null;
  if (field) {
    commands.focus(field);
  }
}
