import { useEffect, useState } from 'react';
import { Image } from 'react-native';

import { completeAddress } from '#/utils/platformAddress';

import { styleBuilder } from './styles';

/** A picture as wide as the text around it. It appears once its shape is known, from the markup or from the file. */
export function HtmlImage({ src = '', width = '', height = '', alt }: Record<string, string>) {
  const styles = styleBuilder.use();
  const uri = completeAddress(src);
  const given = parseInt(width, 10) / parseInt(height, 10);
  const isGiven = given > 0 && given < Infinity;
  const [own, setOwn] = useState<number>();

  useEffect(() => {
    let isHere = true;
    if (uri && !isGiven) {
      const take = (ownWidth: number, ownHeight: number) => isHere && setOwn(ownWidth / ownHeight);
      // A picture that can't be loaded is left out, without a gap in the text.
      Image.getSize(uri, take, () => {});
    }
    return () => {
      isHere = false;
    };
  }, [uri, isGiven]);

  const aspectRatio = isGiven ? given : own;
  if (!uri || !aspectRatio) {
    return null;
  }
  return (
    <Image
      source={{ uri }}
      style={[styles.image, { aspectRatio }]}
      resizeMode="contain"
      accessible={Boolean(alt)}
      accessibilityLabel={alt}
    />
  );
}
