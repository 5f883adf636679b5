import type { ReactNode } from 'react';

import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type WizardTitleProps = { children?: ReactNode };

/** What a step of a wizard asks of the investor. */
export function WizardTitle({ children }: WizardTitleProps) {
  return (
    <Text style={styleBuilder.use().title} accessibilityRole="header">
      {children}
    </Text>
  );
}
