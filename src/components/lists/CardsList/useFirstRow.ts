import type { LayoutChangeEvent } from 'react-native';

import { useCustomRectBinding } from '#/components/windows/OnboardingWindow/useRectBinding';

import type { RowLayoutHandler } from './types';

const firstRowOnly =
  (measure: (event: LayoutChangeEvent) => void): RowLayoutHandler =>
  (_, displayIndex, event) => {
    if (displayIndex === 0) {
      measure(event);
    }
  };

/** Follows where a list's first row is on the screen, and returns the `onRowLayout` for the list. */
export const useFirstRow = () => useCustomRectBinding(firstRowOnly);
