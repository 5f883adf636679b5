import type { ReactNode } from 'react';
import { TouchableOpacity } from 'react-native';

import { useNavigate } from '#/navigation/navigate';

import { openHref } from '../Link/openHref';

/** A picture that leads somewhere: a text can't hold it on a phone. */
export function LinkedBlock({ href, children }: { href: string; children: ReactNode }) {
  const navigate = useNavigate();
  return (
    <TouchableOpacity onPress={() => openHref(href, navigate)} accessibilityRole="link">
      {children}
    </TouchableOpacity>
  );
}
