import { NavigationContext } from '@react-navigation/native';
import {
  createContext,
  memo,
  useContext,
  useId,
  useLayoutEffect,
  useRef,
  type ReactNode,
  type RefObject,
} from 'react';
import { StyleSheet, View } from 'react-native';

import { useScreenFocus } from '#/navigation/navigate';
import { GestureRoot } from '#/platform/GestureRoot';
import { NativeModal } from '#/platform/NativeModal';

import { useCarriedContexts } from './carryContexts';
import { LayerHostContext, useLayers, type LayerHost, type WindowAnimation } from './layers';
import { LayerView } from './LayerView';
import { useDisturbance } from './useCalm';
import { useFirstRest } from './useFirstRest';
import { Kept, useKeeper } from './useKeeper';
import { useTurn } from './useTurn';

/** `null` while the owner holds the window open, but it may not be seen now: it loses nothing that was typed in it. */
export type WindowOpenState = boolean | null;

type FrameProps<Animation = WindowAnimation> = {
  isOpen?: WindowOpenState;
  animation: Animation;
  /** The phone's own way back. */
  onRequestClose?: () => void;
  children?: ReactNode;
};

export type NativeWindowProps = FrameProps & {
  /** One native window serves all that are shared, so that one follows another without a gap. */
  isShared?: boolean;
};

const SharedWindowContext = createContext<LayerHost | undefined>(undefined);

/**
 * Floats above everything of its screen, and is hidden while its screen is. Inside an open window it is a layer of that
 * one; else it is a native window, which waits for its turn.
 */
export function NativeWindow({ isShared = false, ...props }: NativeWindowProps) {
  const around = useContext(LayerHostContext);
  const shared = useContext(SharedWindowContext);
  const host = around ?? (isShared ? shared : undefined);
  return host ? <WindowLayer {...props} host={host} /> : <LoneWindow {...props} />;
}

function LoneWindow(props: FrameProps) {
  const isFocused = useScreenFocus();
  useDisturbance(isHeldOpen(props.isOpen) && isFocused);
  return <OwnWindow {...props} />;
}

const isHeldOpen = (isOpen?: WindowOpenState) => isOpen === true || isOpen === null;

function WindowLayer({
  host,
  isOpen,
  animation,
  onRequestClose,
  children,
}: FrameProps & { host: LayerHost }) {
  const id = useId();
  const isFocused = useScreenFocus();
  const carry = useCarriedContexts();
  const isHeld = isHeldOpen(isOpen);
  const keeper = useKeeper(isHeld);

  useLayoutEffect(() => {
    if (isHeld) {
      host.draw({
        id,
        isVisible: isOpen === true && isFocused,
        animation,
        onRequestClose,
        content: <Kept keeper={keeper}>{carry(children)}</Kept>,
      });
    }
  });
  useLayoutEffect(() => (isHeld ? () => host.close(id) : undefined), [host, id, isHeld]);
  return null;
}

type OwnWindowProps = FrameProps<WindowAnimation | 'none'> & {
  /** Whether it belongs to the whole app, and stands above the windows of screens. */
  isOfRoot?: boolean;
};

function OwnWindow({ isOpen, animation, onRequestClose, children, isOfRoot }: OwnWindowProps) {
  const hasScreen = useContext(NavigationContext) !== undefined;
  const isFocused = useScreenFocus();
  const keeper = useKeeper(isHeldOpen(isOpen));
  const { isVisible, onCome, onGone } = useTurn(
    isOpen === true && isFocused,
    isOfRoot ?? !hasScreen,
  );
  const backRef = useRef<() => void>(undefined);
  return (
    <NativeModal
      visible={isVisible}
      animationType={animation}
      transparent
      // Else what is drawn over an element of the page sits too low on Android.
      statusBarTranslucent
      navigationBarTranslucent
      onShow={onCome}
      onRequestClose={() => backRef.current?.()}
    >
      <GestureRoot>
        <Kept keeper={keeper}>
          <WindowContent backRef={backRef} onBack={onRequestClose} onGone={onGone}>
            <Drawn isFrozen={!isHeldOpen(isOpen)}>{children}</Drawn>
          </WindowContent>
        </Kept>
      </GestureRoot>
    </NativeModal>
  );
}

/** A window that was closed slides out as it was, though its owner may have nothing to show in it any more. */
const Drawn = memo(
  ({ children }: { isFrozen: boolean; children?: ReactNode }) => children,
  (_, { isFrozen }) => isFrozen,
);

type WindowContentProps = {
  /** Receives what the phone's way back does: it closes the topmost. */
  backRef: RefObject<(() => void) | undefined>;
  /** What the way back does while no layer lies above. */
  onBack?: () => void;
  /** The content goes last of all, also where the phone sends no event of the window's end. */
  onGone: () => void;
  children?: ReactNode;
};

function WindowContent({ backRef, onBack, onGone, children }: WindowContentProps) {
  const { layers, host, top } = useLayers();
  const isResting = useFirstRest();
  useLayoutEffect(() => {
    backRef.current = top ? top.onRequestClose : onBack;
  });
  useLayoutEffect(() => onGone, [onGone]);
  return (
    <LayerHostContext value={host}>
      <View style={StyleSheet.absoluteFill} pointerEvents={isResting ? 'box-only' : 'auto'}>
        {children}
        {layers.map((layer) => (
          <LayerView key={layer.id} layer={layer} stage={host} />
        ))}
      </View>
    </LayerHostContext>
  );
}

/** Gives what is drawn inside one native window for all that are shared, of which the last opened is seen. */
export function SharedWindowProvider({ children }: { children?: ReactNode }) {
  const { layers, host, top } = useLayers();
  return (
    <SharedWindowContext value={host}>
      {children}
      <OwnWindow
        isOpen={layers.some(({ isVisible }) => isVisible)}
        animation="none"
        onRequestClose={top?.onRequestClose}
        isOfRoot={false}
      >
        {layers.map((layer) => (
          <LayerView
            key={layer.id}
            layer={layer}
            isHidden={layer !== top && !layer.isLeaving}
            stage={host}
          />
        ))}
      </OwnWindow>
    </SharedWindowContext>
  );
}
