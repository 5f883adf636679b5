import type { ReactNode } from 'react';

import type { ImageSource } from '#/components/text/imageSource/imageSource';

/** A picture with what is drawn over it. */
export type Layer = {
  source: ImageSource;
  content: ReactNode;
  /** True once the picture has come, or will never come. */
  isLoaded: boolean;
};

/** Two layers that take turns: while the newest one is loading, the other one can still be seen. */
export type Layers = { pair: readonly (Layer | undefined)[]; newest: 0 | 1 };

export const NO_LAYERS: Layers = { pair: [], newest: 1 };

const isSame = (one: ImageSource, other: ImageSource) =>
  typeof one === 'object' && typeof other === 'object' ? one.uri === other.uri : one === other;

const replace = ({ pair }: Layers, index: 0 | 1, layer: Layer): Layers['pair'] =>
  index === 0 ? [layer, pair[1]] : [pair[0], layer];

/** Puts a picture and its content into the layers. Returns the same record if they are there already. */
export function take(layers: Layers, source: ImageSource, content: ReactNode): Layers {
  const { pair, newest } = layers;
  const current = pair[newest];
  if (current && isSame(current.source, source)) {
    return current.content === content
      ? layers
      : { ...layers, pair: replace(layers, newest, { ...current, content }) };
  }
  const next = newest === 0 ? 1 : 0;
  const older = pair[next];
  // The picture before the last one is still there, so that the investor can go back without waiting.
  const isLoaded = older !== undefined && older.isLoaded && isSame(older.source, source);
  return { pair: replace(layers, next, { source, content, isLoaded }), newest: next };
}

/** Notes that the loading of a layer's picture has ended. */
export function noteLoaded(layers: Layers, index: 0 | 1, source: ImageSource): Layers {
  const layer = layers.pair[index];
  return layer && !layer.isLoaded && isSame(layer.source, source)
    ? { ...layers, pair: replace(layers, index, { ...layer, isLoaded: true }) }
    : layers;
}

/**
 * The height of a layer in the pile; undefined if it isn't drawn. A layer whose picture hasn't come stays away once there
 * is a newer one: after quick presses, the texts of both would lie on top of each other.
 */
export function levelOf({ pair, newest }: Layers, index: 0 | 1): number | undefined {
  if (index !== newest) {
    return pair[index]?.isLoaded ? 1 : undefined;
  }
  return pair[index]?.isLoaded ? 2 : 0;
}
