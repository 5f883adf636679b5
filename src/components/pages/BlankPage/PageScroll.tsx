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
  children: ReactNode;
};

/** What scrolls on a page: content that can talk to it, above the keyboard, pulled down to load again. */
export function PageScroll({ refresh, contentStyle, children }: Props) {
  const { context, scrollProps } = useScrollContainer();
  return (
    <KeyboardAwareScrollView
      {...scrollProps}
      style={common.d_flex__1}
      contentContainerStyle={contentStyle}
      refreshControl={<RefreshControl {...refresh} />}
      // Else the first tap on a button only closes the keyboard.
      keyboardShouldPersistTaps="handled"
    >
      <ScrollContext value={context}>{children}</ScrollContext>
    </KeyboardAwareScrollView>
  );
}
