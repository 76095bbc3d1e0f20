/*
 * Draws an aiming frame from four small views, one per corner, inside a centred box of the given
 * size. Each view shows a border on just its two outer sides, which leaves the rest of the frame
 * open. The overlay ignores touches, so it can lie over the whole screen.
 */
import { type ColorValue, StyleSheet, View } from 'react-native';

interface ScannerViewFinderProps {
  width: number;
  height: number;
  borderColor: ColorValue;
  borderWidth: number;
}

/**
 * The sides are capitalised because they become part of style names: "Top" gives borderTopWidth.
 */
const CORNERS = [
  { id: 'top left', sides: ['Top', 'Left'], place: { top: 0, left: 0 } },
  { id: 'top right', sides: ['Top', 'Right'], place: { top: 0, right: 0 } },
  { id: 'bottom left', sides: ['Bottom', 'Left'], place: { bottom: 0, left: 0 } },
  { id: 'bottom right', sides: ['Bottom', 'Right'], place: { bottom: 0, right: 0 } },
] as const;

/** Four corners that frame the centre of the camera picture. */
export const ScannerViewFinder = ({ width, height, borderColor, borderWidth }: ScannerViewFinderProps) => (
  <View style={styles.place}>
    <View style={{ width, height }}>
      {CORNERS.map(({ id, sides, place }) => (
        <View
          key={id}
          style={[
            styles.corner,
            place,
            { borderColor },
            Object.fromEntries(sides.map((side) => [`border${side}Width`, borderWidth])),
          ]}
        />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  corner: { position: 'absolute', width: 40, height: 20 },
});
