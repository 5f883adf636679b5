import { View } from 'react-native';

import { scalableIcon, solid } from '#/components/icons/Icons/drawing';
import { COLOR_BLACK } from '#/theme';

import { computeStylesForRect, type WindowRect } from './rects';
import { styles } from './styles';

const RADIUS = 12;

/** The dark part of a square that lies outside of its rounded bottom left corner. */
const Corner = scalableIcon(
  RADIUS,
  { grid: [12, 12], shapes: [solid('M0 0A12 12 0 0 0 12 12H0Z')] },
  COLOR_BLACK,
);

/** Darkens the window around the target, or all of it if there is none. */
export function Spot({ target, margin }: { target?: WindowRect; margin?: number }) {
  if (!target) {
    return <View style={[styles.dim, styles.dim__full]} />;
  }
  const { spot, ...parts } = computeStylesForRect(target, margin);
  // The corners are smaller around a low target, such as a line of text, where they would overlap.
  const size = Math.max(Math.min(RADIUS, spot.width / 2, spot.height / 2), 0);
  return (
    <>
      {Object.entries(parts).map(([name, part]) => (
        <View key={name} style={[styles.dim, part]} />
      ))}
      <View style={[styles.spot, spot]}>
        <View style={styles.corners}>
          <View style={styles.corner__topLeft}>
            <Corner size={size} />
          </View>
          <View style={styles.corner__topRight}>
            <Corner size={size} />
          </View>
        </View>
        <View style={styles.corners}>
          <Corner size={size} />
          <View style={styles.corner__bottomRight}>
            <Corner size={size} />
          </View>
        </View>
      </View>
    </>
  );
}
