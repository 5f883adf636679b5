import { useState } from 'react';
import { View } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { useOptionalInterval } from '#/utils/useInterval';

import { styleBuilder } from './styles';

export type CodeSlotProps = {
  /** The character in this slot. */
  value?: string;
  /** The next character that is typed appears in this slot. */
  active?: boolean;
  status?: 'default' | 'error' | 'success';
};

const BLINK = 450;

export function CodeSlot({ value, active = false, status = 'default' }: CodeSlotProps) {
  const styles = styleBuilder.use();
  const [isLit, setLit] = useState(true);
  useOptionalInterval(() => setLit((wasLit) => !wasLit), active, BLINK);
  return (
    <View style={[styles.slot, styles[`slot__${status}`]]}>
      {Boolean(value) && (
        <Text style={[styles.character, status === 'error' && styles.character__error]}>
          {value}
        </Text>
      )}
      {active && isLit && <View style={styles.caret} />}
    </View>
  );
}
