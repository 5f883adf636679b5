import {
  impactAsync,
  ImpactFeedbackStyle,
  notificationAsync,
  NotificationFeedbackType,
} from 'expo-haptics';

import { log } from '#/log';

export type Haptic = 'touch' | 'success' | 'warning' | 'error';

const START: Readonly<Record<Haptic, () => Promise<void>>> = {
  touch: () => impactAsync(ImpactFeedbackStyle.Light),
  success: () => notificationAsync(NotificationFeedbackType.Success),
  warning: () => notificationAsync(NotificationFeedbackType.Warning),
  error: () => notificationAsync(NotificationFeedbackType.Error),
};

/** Vibrates to say what has happened. A failure is only logged, because it doesn't matter to the investor. */
export function playHaptic(haptic: Haptic) {
  START[haptic]().catch((error: unknown) => log.debug('[haptics] not available', error));
}
