import type { ReactNode } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';

/** A question whose answer opens in the middle of the screen. */
export const HelpLink = ({ text, children }: { text: string; children: ReactNode }) => (
  <Tooltip detached content={children}>
    <Button type="link" size="small" text={text} />
  </Tooltip>
);
