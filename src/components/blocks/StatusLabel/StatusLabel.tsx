import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export type StatusLabelProps = {
  text?: string;
  /** The kind of status, such as "success". It changes nothing: all labels look the same. */
  type?: string;
};

/** A short text in a pill. */
export function StatusLabel({ text }: StatusLabelProps) {
  const styles = styleBuilder.use();
  return (
    <View style={styles.label}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}
