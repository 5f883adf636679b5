import { useEffect, useState, type ReactNode } from 'react';
import {
  Image,
  StyleSheet,
  View,
  type ImageProps,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import type { ImageSource } from '#/components/text/imageSource/imageSource';
import { useDataRef } from '#/utils/useDataRef';

import { levelOf, NO_LAYERS, noteLoaded, take, type Layer } from './layers';
import { storyStyles } from './styles';

type PictureProps = Omit<ImageProps, 'source' | 'style' | 'children'> & {
  imageStyle?: StyleProp<ImageStyle>;
};

type Props = PictureProps & {
  source?: ImageSource;
  style?: StyleProp<ViewStyle>;
  /** Drawn over the picture, and seen together with it. */
  children?: ReactNode;
  /** Called when the picture with its content has come to the front. Each content needs a function of its own. */
  onFront?: () => void;
};

const INDICES = [0, 1] as const;

/** A background picture with content. The last ones stay in sight until a new picture has come. */
export function NoWhiteScreenOnSrcChangeBackgroundImage({
  source,
  style,
  children,
  onFront,
  ...picture
}: Props) {
  const [layers, setLayers] = useState(NO_LAYERS);
  const current = source === undefined ? layers : take(layers, source, children);
  if (current !== layers) {
    // This happens while drawing, so that a press shows its effect at once.
    setLayers(current);
  }
  const isInFront = current.pair[current.newest]?.isLoaded === true;
  useEffect(() => {
    if (isInFront) {
      onFront?.();
    }
  }, [isInFront, onFront]);

  return (
    <View style={style}>
      {INDICES.map((index) => {
        const layer = current.pair[index];
        const level = levelOf(current, index);
        return (
          layer &&
          level !== undefined && (
            <View
              key={index}
              style={[StyleSheet.absoluteFill, storyStyles.layer, { zIndex: level }]}
              aria-hidden={index !== current.newest}
              importantForAccessibility={index === current.newest ? 'auto' : 'no-hide-descendants'}
            >
              <Picture
                {...picture}
                // A new element for each picture, so that no late event of the last one is taken for its own.
                key={typeof layer.source === 'object' ? layer.source.uri : layer.source}
                layer={layer}
                onEnd={() => setLayers((latest) => noteLoaded(latest, index, layer.source))}
              />
              <View style={StyleSheet.absoluteFill}>{layer.content}</View>
            </View>
          )
        );
      })}
    </View>
  );
}

/** Milliseconds after which a picture counts as one that can't be loaded. */
const PATIENCE = 10_000;

function Picture({
  layer: { source, isLoaded },
  onEnd,
  imageStyle,
  ...image
}: PictureProps & { layer: Layer; onEnd: () => void }) {
  const end = useDataRef(onEnd);
  useEffect(() => {
    if (isLoaded) {
      return undefined;
    }
    const timer = setTimeout(() => end.current(), PATIENCE);
    return () => clearTimeout(timer);
  }, [isLoaded, end]);
  return (
    <Image {...image} source={source} style={[storyStyles.picture, imageStyle]} onLoadEnd={onEnd} />
  );
}
