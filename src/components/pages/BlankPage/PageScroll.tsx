import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { KeyboardAwareScrollView } from '#/platform/keyboard';
import type { PullToRefresh } from '#/platform/refreshControlTypes';
import { common } from '#/theme';

import { RefreshControl } from '../RefreshControl/RefreshControl';
import { ScrollContext, useScrollContainer } from '../ScrollContext/ScrollContext';

type Props = {
  refresh: PullToRefresh;
  contentStyle?: StyleProp<ViewStyle>;
  /** Points below the field with the focus that stay above the keyboard, too. */
  keptBelowField?: number;
  children: ReactNode;
};

/**
 * The scrolling part of a page. It keeps the focused input above the keyboard, can be pulled down to reload, and gives
 * its content a `ScrollContext`.
 */
export function PageScroll({ refresh, contentStyle, keptBelowField, children }: Props) {
  const { context, scrollProps } = useScrollContainer();
  return (
    <KeyboardAwareScrollView
      {...scrollProps}
      style={common.d_flex__1}
      contentContainerStyle={contentStyle}
      bottomOffset={keptBelowField}
      refreshControl={<RefreshControl {...refresh} />}
      // Without this, the first tap on a button would only close the keyboard.
      keyboardShouldPersistTaps="handled"
    >
      <ScrollContext value={context}>{children}</ScrollContext>
    </KeyboardAwareScrollView>
  );
}
