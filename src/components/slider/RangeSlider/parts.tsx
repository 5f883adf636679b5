import { View, type ViewProps } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { partStyleBuilder, styleBuilder } from './styles';

export function Thumb() {
  const styles = partStyleBuilder.use();
  return (
    <View style={styles.thumb}>
      <View style={styles.core} />
    </View>
  );
}

export function ThumbDisabled() {
  const styles = partStyleBuilder.use();
  return (
    <View style={[styles.thumb, styles.thumb__disabled]}>
      <View style={[styles.core, styles.core__disabled]} />
    </View>
  );
}

export function Rail() {
  const styles = partStyleBuilder.use();
  return <View style={styles.rail} />;
}

export function RailSelected() {
  const styles = partStyleBuilder.use();
  return <View style={styles.rail__selected} />;
}

export function RailDisabled() {
  const styles = partStyleBuilder.use();
  return <View style={styles.rail__disabled} />;
}

export function FloatingLabel({ text, ...props }: ViewProps & { text: string | number }) {
  const styles = styleBuilder.use();
  return (
    <View {...props} style={[styles.float, props.style]}>
      <Text style={styles.float_text}>{text}</Text>
    </View>
  );
}

/** A small arrow from the floating label down to its thumb. */
export function Notch(props: ViewProps) {
  const styles = partStyleBuilder.use();
  return <View {...props} style={[styles.notch, props.style]} />;
}
