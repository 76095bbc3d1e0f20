/*
 * Lays out a pressable picture with its texts in two forms: a tile of computed width for a grid,
 * or a row with a line below it. The tile's margins use the same gap as the width calculation, so
 * the two must change together.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { tileColumns, useColumnWidth } from '../column';
import { Touch } from '../Touch';
import { corner, raised, shade, space } from '../theme';
import { RemoteImage } from './RemoteImage';

const PICTURE = 100;
const GAP = space.s;

/** The width of one tile, without the gap. */
export const useTileWidth = (): number => {
  const width = useColumnWidth();
  const columns = tileColumns();
  // Each tile has a gap on its left and one more stays free at the right edge, hence `columns +
  // 1`. With a gap of 8, two columns in 376 get (376 - 24) / 2 = 176 each.
  return (width - GAP * (columns + 1)) / columns;
};

interface PictureTileProps {
  /** Shows a tile for a grid instead of a row. */
  isGrid?: boolean;
  picture: string | undefined;
  onPress: () => void;
  children: ReactNode;
}

/** A tappable picture with text above or beside it. */
export const PictureTile = ({ isGrid = false, picture, onPress, children }: PictureTileProps) => {
  // Computed for rows too, because hooks must run on every render.
  const tile = [styles.tile, { width: useTileWidth() }];
  return (
    <Touch onPress={onPress} style={isGrid ? tile : styles.row}>
      <View style={isGrid ? styles.above : styles.beside}>
        <RemoteImage link={picture} width={PICTURE} height={PICTURE} />
      </View>
      <View style={styles.texts}>{children}</View>
    </Touch>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.s,
    borderBottomWidth: 1,
    borderBottomColor: shade.line,
    backgroundColor: shade.paper,
  },
  tile: {
    marginLeft: GAP,
    marginTop: GAP,
    padding: space.s,
    gap: space.s,
    borderRadius: corner.m,
    backgroundColor: shade.paper,
    ...raised,
  },
  beside: { width: PICTURE, height: PICTURE },
  above: { height: PICTURE },
  texts: { flex: 1, gap: space.xs },
});
