import { Image } from 'react-native';

import type { AccountManager } from '#/api/support';
import { useImageSource } from '#/components/text/imageSource/imageSource';

/** What the manager is to the investor. */
export const getManagerRole = ({ substitute_to: substituted }: AccountManager) =>
  substituted ? 'Временно ответственный менеджер' : 'Ваш персональный менеджер';

type PhotoProps = { manager: AccountManager; size: number };

/** The manager's photo in a circle. Nothing is drawn without one. */
export function ManagerPhoto({ manager, size }: PhotoProps) {
  const source = useImageSource(manager.image_url);
  return (
    source && (
      <Image
        source={source}
        resizeMode="contain"
        style={{ width: size, height: size, borderRadius: size / 2 }}
        accessible={false}
      />
    )
  );
}
