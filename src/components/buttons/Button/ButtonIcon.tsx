import { cloneElement, isValidElement, type ComponentType, type ReactElement } from 'react';
import {
  Image,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { styles } from './styles';

type Sized = { size?: number };

/** An icon component, an icon element (if it needs a colour), or a picture. */
export type ButtonIconSource = ComponentType<Sized> | ReactElement<Sized> | ImageSourcePropType;

const SIZE = 20;

function draw(icon: ButtonIconSource) {
  if (isValidElement(icon)) {
    return cloneElement(icon, { size: SIZE });
  }
  if (typeof icon === 'function') {
    const Icon = icon;
    return <Icon size={SIZE} />;
  }
  return <Image source={icon} style={styles.picture} />;
}

type Props = { icon: ButtonIconSource; style?: StyleProp<ViewStyle> };

export function ButtonIcon({ icon, style }: Props) {
  return <View style={[styles.icon, style]}>{draw(icon)}</View>;
}
