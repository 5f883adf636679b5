/*
 * Fills its parent with a gradient and lays evenly spaced stripes over it. The parent must clip
 * its content, as the fill of `HorizontalProgressBar` does, because the stripes reach beyond its
 * edges.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import {
  COLOR_GRADIENT_COLORFUL,
  COLOR_GRADIENT_ERROR,
  COLOR_GRADIENT_MAIN,
  COLOR_GRADIENT_ORANGE,
  COLOR_GRADIENT_WARNING,
  COLOR_STRIPE,
  type ColorGradient,
} from '#/theme';

import type { ProgressType } from './HorizontalProgressBar';

/**
 * A type without an entry, or no type, gets `COLOR_GRADIENT_MAIN`.
 */
const GRADIENTS: { [Type in ProgressType]?: ColorGradient } = {
  warning: COLOR_GRADIENT_WARNING,
  danger: COLOR_GRADIENT_ERROR,
  waiting: COLOR_GRADIENT_ORANGE,
  colorful: COLOR_GRADIENT_COLORFUL,
};

const MAX_COUNT = 20;
const DISTANCE = 20;

/** Draws a gradient and slanting stripes on the filled part of a bar, with no more stripes than can be seen there. */
export function Stripes({ type, part }: { type?: ProgressType; part: number }) {
  // Half a bar gets 10 + 1 = 11 stripes, the last one at 200. A full bar would get 21 and is held
  // at 20.
  const count = Math.min(Math.ceil(part * MAX_COUNT) + 1, MAX_COUNT);
  const gradient = (type && GRADIENTS[type]) ?? COLOR_GRADIENT_MAIN;
  return (
    <LinearGradient {...gradient} style={StyleSheet.absoluteFill}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.stripe, { left: index * DISTANCE }]} />
      ))}
    </LinearGradient>
  );
}

/**
 * The extra 10 above and below keep the slanted ends of a stripe out of sight.
 */
const styles = StyleSheet.create({
  stripe: {
    position: 'absolute',
    top: -10,
    bottom: -10,
    width: 10,
    backgroundColor: COLOR_STRIPE,
    transform: [{ rotate: '-35.73deg' }],
  },
});
