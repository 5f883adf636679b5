import { announce } from '#/platform/announce';
import { useOptionalTimeout } from '#/utils/useTimeout';

/** Milliseconds until the phone reads out the first element of a new window. That would cut off an earlier name. */
const AT_REST = 800;

/**
 * Has the phone say a window's name when the window appears. Only for windows whose first element isn't their title:
 * the title would be heard twice. Must be called in the window's content, which is mounted when the window opens.
 */
export function useSpokenName(name: string | undefined) {
  useOptionalTimeout(() => name && announce(name), AT_REST, Boolean(name));
}
