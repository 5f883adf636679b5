import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { View } from 'react-native';

import { styles } from './styles';

export type ButtonsListProps = {
  vertical?: boolean;
  /** Removes the padding at the left and right. */
  wide?: boolean;
  /** Removes the padding above and below. */
  narrow?: boolean;
  align?: 'start' | 'end';
  children?: ReactNode;
};

/** The buttons at the bottom of a screen, a window or a form. */
export function ButtonsList({ vertical, wide, narrow, align, children }: ButtonsListProps) {
  const buttons = Children.toArray(children).filter((child) =>
    isValidElement<{ block?: boolean }>(child),
  );
  const isRow = !vertical && buttons.length !== 1;
  return (
    <>
      <View style={styles.free} />
      <View style={styles.wrapper}>
        <View
          style={[
            styles.list,
            wide && styles.list__wide,
            narrow && styles.list__narrow,
            isRow ? styles.list__row : styles.list__column,
            isRow && align && styles[`list__${align}`],
          ]}
        >
          {buttons.map((button) => cloneElement(button, { block: isRow }))}
        </View>
      </View>
    </>
  );
}
