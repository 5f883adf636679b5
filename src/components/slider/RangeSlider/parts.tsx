import { View, type ViewProps } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { partStyles, styleBuilder } from './styles';

export function Thumb() {
  return (
    <View style={partStyles.thumb}>
      <View style={partStyles.core} />
    </View>
  );
}

export function ThumbDisabled() {
  return (
    <View style={[partStyles.thumb, partStyles.thumb__disabled]}>
      <View style={[partStyles.core, partStyles.core__disabled]} />
    </View>
  );
}

export function Rail() {
  return <View style={partStyles.rail} />;
}

export function RailSelected() {
  return <View style={partStyles.rail__selected} />;
}

export function RailDisabled() {
  return <View style={partStyles.rail__disabled} />;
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
  return <View {...props} style={[partStyles.notch, props.style]} />;
}
