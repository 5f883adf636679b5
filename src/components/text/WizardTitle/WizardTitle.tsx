import type { ReactNode } from 'react';

import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type WizardTitleProps = { children?: ReactNode };

/** The heading of a step in a wizard; it says what the investor should do. */
export function WizardTitle({ children }: WizardTitleProps) {
  return (
    <Text style={styleBuilder.use().title} accessibilityRole="header">
      {children}
    </Text>
  );
}
