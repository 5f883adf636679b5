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

/** What the drawn layers tell their window. */
export type LayerStage = {
  /** Called when a layer is drawn; the returned function, when it no longer is. */
  enter: (id: string) => () => void;
  /** Called when a layer has moved out. */
  drop: (id: string) => void;
};

/** Of the open window around a component. */
export const LayerHostContext = createContext<LayerHost | undefined>(undefined);

const changed = (layers: readonly DrawnLayer[], id: string, change: (layer: Layer) => DrawnLayer) =>
  layers.map((layer) => (layer.id === id ? change(layer) : layer));

/** The layers of one window; the last opened is the topmost. */
export function useLayers() {
  const [layers, setLayers] = useState<readonly DrawnLayer[]>([]);
  const host = useMemo<LayerHost & LayerStage>(() => {
    // Only these have to move out before they are dropped: the window of the others is hidden.
    const onStage = new Set<string>();
    const drop = (id: string) =>
      setLayers((all) => all.filter((layer) => layer.id !== id || !layer.isLeaving));
    return {
      draw: (layer) =>
        setLayers((all) =>
          all.some(({ id }) => id === layer.id)
            ? changed(all, layer.id, () => layer)
            : [...all, layer],
        ),
      close: (id) => {
        setLayers((all) => changed(all, id, (layer) => ({ ...layer, isLeaving: true })));
        if (!onStage.has(id)) {
          drop(id);
        }
      },
      enter: (id) => {
        onStage.add(id);
        return () => {
          onStage.delete(id);
          drop(id);
        };
      },
      drop,
    };
  }, []);
  return {
    layers,
    host,
    top: layers.findLast(({ isVisible, isLeaving }) => isVisible && !isLeaving),
  };
}
