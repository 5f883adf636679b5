import {
  createContext,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useReducer,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type {
  KeyboardAnimationContext,
  KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

import type { KeyboardAvoidingViewProps, KeyboardAwareScrollViewProps } from './keyboardTypes';

/**
 * Loads the package when the keyboard is first watched. With it comes all of reanimated, a fifth of what the app would
 * otherwise evaluate before its first screen.
 */
const load = () =>
  require('react-native-keyboard-controller') as typeof import('react-native-keyboard-controller');

/** Milliseconds that the first screen has for itself before the keyboard is watched. */
const FIRST_SCREEN_TIME = 500;

type Beginning = 'after the first screen' | 'for a form';

type Watch = {
  /** What the views below follow. It is missing until the keyboard is watched. */
  followed?: KeyboardAnimationContext;
  /** Begins to watch the keyboard. Only the first call counts. */
  start: (beginning: Beginning) => void;
};

const WatchContext = createContext<Watch | undefined>(undefined);

/**
 * Tells the views below how high the keyboard is. It begins a moment after the first screen has appeared, or with the
 * first view that asks.
 */
export function KeyboardProvider({ children }: { children: ReactNode }) {
  const [beginning, start] = useReducer(
    (before: Beginning | undefined, now: Beginning) => before ?? now,
    undefined,
  );
  const [followed, setFollowed] = useState<KeyboardAnimationContext>();
  useEffect(() => {
    const timer = setTimeout(() => start('after the first screen'), FIRST_SCREEN_TIME);
    return () => clearTimeout(timer);
  }, []);
  return (
    <WatchContext value={useMemo(() => ({ followed, start }), [followed])}>
      {beginning && <Watcher beginning={beginning} onReady={setFollowed} />}
      {children}
    </WatchContext>
  );
}

type ReaderProps = { onReady: (followed: KeyboardAnimationContext) => void };

/**
 * The package's own provider. It lies behind the screens and not around them, because they would all be mounted anew
 * when it comes. It watches the whole window in either place.
 */
function Watcher({ beginning, onReady }: ReaderProps & { beginning: Beginning }) {
  const { KeyboardProvider: NativeProvider } = load();
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none">
      {/* To prepare its keyboard, an iPhone moves the focus to a hidden field. A form would lose it. */}
      <NativeProvider preload={beginning !== 'for a form'}>
        <Reader onReady={onReady} />
      </NativeProvider>
    </View>
  );
}

function Reader({ onReady }: ReaderProps) {
  const followed = useContext(load().KeyboardContext);
  useLayoutEffect(() => onReady(followed), [followed, onReady]);
  return null;
}

/**
 * Draws a view that follows the keyboard. If the keyboard isn't watched yet, that begins first, and the view comes before
 * the phone shows anything. A screen that is tested by itself has no provider, and its views follow nothing.
 */
function Following({ children }: { children: ReactNode }) {
  const watch = useContext(WatchContext);
  const isWaiting = watch !== undefined && !watch.followed;
  useLayoutEffect(() => {
    if (isWaiting) {
      watch.start('for a form');
    }
  }, [isWaiting, watch]);
  if (isWaiting) {
    return null;
  }
  const { KeyboardContext } = load();
  return watch?.followed ? (
    <KeyboardContext value={watch.followed}>{children}</KeyboardContext>
  ) : (
    children
  );
}

/** A scroll view that keeps the field with the focus above the keyboard. */
export function KeyboardAwareScrollView({ ref, ...props }: KeyboardAwareScrollViewProps) {
  const { KeyboardAwareScrollView: NativeAwareScrollView } = load();
  return (
    <Following>
      {/* The cast is safe, because the package's own handle is a scroll view with one more method. */}
      <NativeAwareScrollView ref={ref as Ref<KeyboardAwareScrollViewRef>} {...props} />
    </Following>
  );
}

/** A view that makes room for the keyboard. */
export function KeyboardAvoidingView(props: KeyboardAvoidingViewProps) {
  const { KeyboardAvoidingView: NativeAvoidingView } = load();
  return (
    <Following>
      <NativeAvoidingView {...props} />
    </Following>
  );
}

/** A view that moves up with the keyboard, by its full height. */
export function KeyboardStickyView(props: ViewProps) {
  const { KeyboardStickyView: NativeStickyView } = load();
  return (
    <Following>
      <NativeStickyView {...props} />
    </Following>
  );
}
