import { codegenNativeCommands, TextInput, type HostInstance } from 'react-native';

type Commands = { focus: (field: HostInstance) => void };

const commands = codegenNativeCommands<Commands>({ supportedCommands: ['focus'] });

/** Brings up the keyboard for the field that has the focus already. The field's own `focus` does nothing then. */
export function callKeyboard() {
  const field = TextInput.State.currentlyFocusedInput() as HostInstance | null;
  if (field) {
    commands.focus(field);
  }
}
