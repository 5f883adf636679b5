import { useEffect } from 'react';
import { AccessibilityInfo, View } from 'react-native';

import { ErrorIcon, WarningIcon } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export type FormAlertProps = {
  error?: string | null;
  /** Shown while there is no error. */
  warning?: string | null;
};

/** An error or a warning above the buttons of a form. */
export function FormAlert({ error, warning }: FormAlertProps) {
  const styles = styleBuilder.use();
  const text = error || warning;

  useEffect(() => {
    if (text) {
      // Unlike browsers, phones don't read out a new alert by themselves.
      AccessibilityInfo.announceForAccessibility(text);
    }
  }, [text]);

  if (!text) {
    return null;
  }
  return (
    <View style={styles.row} accessibilityRole="alert">
      <View style={styles.icon}>{error ? <ErrorIcon /> : <WarningIcon />}</View>
      <Text style={[styles.text, error ? styles.text__error : styles.text__warning]}>{text}</Text>
    </View>
  );
}
