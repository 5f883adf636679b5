import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { PageScroll } from './PageScroll';
import { styleBuilder } from './styles';

export type BlankPageProps = {
  /** Stays at the top while the content scrolls. */
  header?: ReactNode;
  white?: boolean;
  /** For content that scrolls by itself; such a page can't be pulled down either. */
  withoutScroll?: boolean;
  onRefresh?: () => void;
  loading?: boolean;
  /** Points below the field with the focus that stay above the keyboard, such as the height of the form's buttons. */
  keptBelowField?: number;
  children?: ReactNode;
};

/** The frame of a signed-in investor's screen. The content brings its own margins, as `Block` and `Container` do. */
export function BlankPage({
  header,
  white,
  withoutScroll,
  onRefresh,
  loading = false,
  keptBelowField,
  children,
}: BlankPageProps) {
  const styles = styleBuilder.use();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, white && styles.page__white, { paddingTop: top }]}>
      {header}
      {withoutScroll ? (
        children
      ) : (
        <PageScroll
          // A page that has nothing to reload can't be pulled down, or its spinner would turn for nothing.
          refresh={{ enabled: loading || onRefresh !== undefined, refreshing: loading, onRefresh }}
          keptBelowField={keptBelowField}
        >
          {children}
          <View style={styles.end} />
        </PageScroll>
      )}
    </View>
  );
}
