import { NavigationContext } from '@react-navigation/native';
import {
  createContext,
  memo,
  useContext,
  useId,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react';
import { StyleSheet, View } from 'react-native';

import { GestureRoot } from '#/platform/GestureRoot';
import { NativeModal } from '#/platform/NativeModal';
import { useArrival, useScreenFocus } from '#/routing/navigate';

import { WindowTop } from './AboveWindows';
import { useCarriedContexts } from './carryContexts';
import { LayerHostContext, useLayers, type LayerHost, type WindowAnimation } from './layers';
import { LayerView } from './LayerView';
import { useDisturbance } from './useCalm';
import { useFirstRest } from './useFirstRest';
import { Kept, useKeeper } from './useKeeper';
import { useTurn } from './useTurn';

/** `false` closes a window. `null` only hides it for now, and keeps what was typed in it. */
export type WindowOpenState = boolean | null;

type FrameProps<Animation = WindowAnimation> = {
  isOpen?: WindowOpenState;
  /** Tells screen readers what the window is for. Phones only read it out if the window calls `useSpokenName`. */
  name?: string;
  animation: Animation;
  /** Called by the phone's back button or gesture. */
  onRequestClose?: () => void;
  children?: ReactNode;
};

export type NativeWindowProps = FrameProps & {
  /** Draws all shared windows in the same native window, so that one can replace another without a gap. */
  isShared?: boolean;
};

const SharedWindowContext = createContext<LayerHost | undefined>(undefined);

/**
 * A window above its screen, hidden while another screen is open. Inside another window it is drawn as a layer of that
 * one. Otherwise it is a native window, of which iOS shows only one at a time.
 */
export function NativeWindow({ isShared = false, ...props }: NativeWindowProps) {
  const around = useContext(LayerHostContext);
  const shared = useContext(SharedWindowContext);
  const host = around ?? (isShared ? shared : undefined);
  return host ? <WindowLayer {...props} host={host} /> : <LoneWindow {...props} />;
}

function LoneWindow(props: FrameProps) {
  const isFocused = useScreenFocus();
  const isHeld = isHeldOpen(props.isOpen);
  useDisturbance(isHeld && isFocused);
  // A tapped notification would otherwise lead to a screen that the investor can't see.
  useArrival(isHeld, () => props.onRequestClose?.());
  return <OwnWindow {...props} />;
}

const isHeldOpen = (isOpen?: WindowOpenState) => isOpen === true || isOpen === null;

function WindowLayer({
  host,
  isOpen,
  name,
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
        name,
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
  /** True for a window of the whole app, which lies above those of screens. */
  isOfRoot?: boolean;
};

function OwnWindow({
  isOpen,
  name,
  animation,
  onRequestClose,
  children,
  isOfRoot,
}: OwnWindowProps) {
  const hasScreen = useContext(NavigationContext) !== undefined;
  const isFocused = useScreenFocus();
  const keeper = useKeeper(isHeldOpen(isOpen));
  const { isVisible, onCome, onGone } = useTurn(
    isOpen === true && isFocused,
    isOfRoot ?? !hasScreen,
  );
  const backRef = useRef<() => void>(undefined);
  const [isNeeded, setNeeded] = useState(isVisible);
  if (isVisible && !isNeeded) {
    setNeeded(true);
  }
  if (!isVisible && !isNeeded) {
    // The app begins with closed windows. Without them, it needn't load the phone's own windows at its start.
    return null;
  }
  return (
    <NativeModal
      visible={isVisible}
      animationType={animation}
      transparent
      aria-label={name}
      // Without these two, Android would draw the card of a hint too low beside its element.
      statusBarTranslucent
      navigationBarTranslucent
      onShow={onCome}
      onRequestClose={() => backRef.current?.()}
    >
      <GestureRoot>
        <Kept keeper={keeper}>
          <WindowContent
            backRef={backRef}
            isLeaving={!isVisible}
            onBack={onRequestClose}
            onGone={onGone}
          >
            <Drawn isFrozen={!isVisible || !isHeldOpen(isOpen)}>{children}</Drawn>
          </WindowContent>
        </Kept>
      </GestureRoot>
    </NativeModal>
  );
}

/**
 * Freezes the content of a closed window while it slides out. Its owner may have emptied it already, or have opened it
 * anew for something else: that is drawn once the old window is gone.
 */
const Drawn = memo(
  ({ children }: { isFrozen: boolean; children?: ReactNode }) => children,
  (_, { isFrozen }) => isFrozen,
);

type WindowContentProps = {
  /** Set to what the phone's back button has to do, which is to close the topmost layer. */
  backRef: RefObject<(() => void) | undefined>;
  /** True while the window slides out. It then takes no touches, whose effect would be lost with its content. */
  isLeaving: boolean;
  /** What the back button does while there is no layer. */
  onBack?: () => void;
  /** Called when the content is unmounted. That comes last of all, even on phones that don't report a closed window. */
  onGone: () => void;
  children?: ReactNode;
};

function WindowContent({ backRef, isLeaving, onBack, onGone, children }: WindowContentProps) {
  const { layers, host, top } = useLayers();
  const isResting = useFirstRest();
  useLayoutEffect(() => {
    backRef.current = top ? top.onRequestClose : onBack;
  });
  useLayoutEffect(() => onGone, [onGone]);
  const touches = isResting ? 'box-only' : 'auto';
  return (
    <LayerHostContext value={host}>
      <View style={StyleSheet.absoluteFill} pointerEvents={isLeaving ? 'none' : touches}>
        {/* The layers lie over the content, but Android's screen reader would still read it out. */}
        <View
          style={StyleSheet.absoluteFill}
          importantForAccessibility={top ? 'no-hide-descendants' : 'auto'}
        >
          {children}
        </View>
        {layers.map((layer) => (
          <LayerView key={layer.id} layer={layer} isCovered={top && layer !== top} stage={host} />
        ))}
        <WindowTop isVisible={!isLeaving} />
      </View>
    </LayerHostContext>
  );
}

/** Holds the native window in which all shared windows of its children are drawn. The last opened one is seen. */
export function SharedWindowProvider({ children }: { children?: ReactNode }) {
  const { layers, host, top } = useLayers();
  return (
    <SharedWindowContext value={host}>
      {children}
      <OwnWindow
        isOpen={layers.some(({ isVisible }) => isVisible)}
        name={top?.name}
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
