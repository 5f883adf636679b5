import type { ReactNode } from 'react';
import { TouchableOpacity } from 'react-native';

import { useNavigate } from '#/routing/navigate';

import { openHref } from '../Link/openHref';

/** A link around a picture or another block. A `Link` won't do, since a text can't contain blocks on phones. */
export function LinkedBlock({ href, children }: { href: string; children: ReactNode }) {
  const navigate = useNavigate();
  return (
    <TouchableOpacity onPress={() => openHref(href, navigate)} accessibilityRole="link">
      {children}
    </TouchableOpacity>
  );
}
