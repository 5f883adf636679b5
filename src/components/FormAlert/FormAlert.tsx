import { View } from 'react-native';

import { ErrorIcon, WarningIcon } from '../Icons';
import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type FormAlertProps = {
  error?: string | null;
  /** Shown while there is no error. */
  warning?: string | null;
};

/** What a form has to say above its buttons. */
export function FormAlert({ error, warning }: FormAlertProps) {
  const styles = styleBuilder.use();
  if (!error && !warning) {
    return null;
  }
  return (
    <View style={styles.row} accessibilityRole="alert" accessibilityLiveRegion="polite">
      <View style={styles.icon}>{error ? <ErrorIcon /> : <WarningIcon />}</View>
      <Text style={[styles.text, error ? styles.text__error : styles.text__warning]}>
        {error || warning}
      </Text>
    </View>
  );
}
