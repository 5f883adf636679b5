import { createContext, useMemo, useState, type ReactNode } from 'react';

export type WindowAnimation = 'slide' | 'fade';

export type Layer = {
  id: string;
  /** A hidden layer keeps its state. */
  isVisible: boolean;
  animation: WindowAnimation;
  /** The phone's own way back. */
  onRequestClose?: () => void;
  content: ReactNode;
};

export type DrawnLayer = Layer & { isLeaving?: boolean };

/** Where a window is drawn that opens inside another one. */
export type LayerHost = {
  /** Opens the layer, or draws it anew. */
  draw: (layer: Layer) => void;
  close: (id: string) => void;
};

/** Of the open window around a component. */
export const LayerHostContext = createContext<LayerHost | undefined>(undefined);

const changed = (layers: readonly DrawnLayer[], id: string, change: (layer: Layer) => DrawnLayer) =>
  layers.map((layer) => (layer.id === id ? change(layer) : layer));

/** The layers of one window; the last opened is the topmost. */
export function useLayers() {
  const [layers, setLayers] = useState<readonly DrawnLayer[]>([]);
  const host = useMemo<LayerHost & { drop: (id: string) => void }>(
    () => ({
      draw: (layer) =>
        setLayers((all) =>
          all.some(({ id }) => id === layer.id)
            ? changed(all, layer.id, () => layer)
            : [...all, layer],
        ),
      close: (id) =>
        setLayers((all) => changed(all, id, (layer) => ({ ...layer, isLeaving: true }))),
      drop: (id) => setLayers((all) => all.filter((layer) => layer.id !== id)),
    }),
    [],
  );
  return {
    layers,
    host,
    top: layers.findLast(({ isVisible, isLeaving }) => isVisible && !isLeaving),
  };
}
