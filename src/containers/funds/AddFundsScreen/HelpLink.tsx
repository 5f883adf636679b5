import type { ReactNode } from 'react';

import { Text } from '#/components/text/Text/Text';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';

import { styleBuilder } from './styles';

/** A question whose answer opens in the middle of the screen. */
export function HelpLink({ text, children }: { text: string; children: ReactNode }) {
  const styles = styleBuilder.use();
  return (
    <Tooltip detached content={children}>
      <Text style={styles.link} allowFontScaling={false}>
        {text}
      </Text>
    </Tooltip>
  );
}
