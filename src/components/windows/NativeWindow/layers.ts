import { createContext, useMemo, useState, type ReactNode } from 'react';

export type WindowAnimation = 'slide' | 'fade';

export type Layer = {
  id: string;
  /** A hidden layer keeps its state. */
  isVisible: boolean;
  name?: string;
  animation: WindowAnimation;
  /** Called by the phone's back button or gesture. */
  onRequestClose?: () => void;
  content: ReactNode;
};

export type DrawnLayer = Layer & { isLeaving?: boolean };

/** An open window as the windows inside it see it: they are drawn as its layers. */
export type LayerHost = {
  /** Opens the layer, or draws it anew. */
  draw: (layer: Layer) => void;
  close: (id: string) => void;
};

/** Functions by which drawn layers report to their window. */
export type LayerStage = {
  /** Called when a layer is mounted, and the returned function when it is unmounted. */
  enter: (id: string) => () => void;
  /** Removes a closed layer once it has moved out of sight. */
  drop: (id: string) => void;
};

/** The host of the window around a component; undefined outside of windows. */
export const LayerHostContext = createContext<LayerHost | undefined>(undefined);

const changed = (layers: readonly DrawnLayer[], id: string, change: (layer: Layer) => DrawnLayer) =>
  layers.map((layer) => (layer.id === id ? change(layer) : layer));

/** The layers of one window; the last opened is the topmost. */
export function useLayers() {
  const [layers, setLayers] = useState<readonly DrawnLayer[]>([]);
  const host = useMemo<LayerHost & LayerStage>(() => {
    // The mounted layers. Only these must move out of sight before they are removed; the others' window is hidden.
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
